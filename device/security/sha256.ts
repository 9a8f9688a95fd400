import { CryptoDigestAlgorithm, digestStringAsync } from 'expo-crypto'

/** As hex text. */
export const sha256 = (text: string): Promise<string> => digestStringAsync(CryptoDigestAlgorithm.SHA256, text)
