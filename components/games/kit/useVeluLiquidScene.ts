import { useState } from 'react'
import { FILL_TARGET_PCT } from '@/components/kit/liquid/motion/physics'
import { mergeIntoUser } from '@/stores/account/auth'

/** What a game tells its `GameScaffold`: how high the liquid stands, and when the balance rolls. */
export function useVeluLiquidScene(basePct = FILL_TARGET_PCT) {
  const [targetPct, setTargetPct] = useState(basePct)
  const [firstFillDone, setFirstFillDone] = useState(false)
  const [numberRollKey, setNumberRollKey] = useState(0)
  return {
    targetPct,
    setTargetPct,
    bumpFill: (stepPct: number) => setTargetPct(pct => pct + stepPct),
    firstFillDone,
    onFilled: () => setFirstFillDone(true),
    numberRollKey,
    rollBalanceTo: (veluTotal: number) => {
      mergeIntoUser({ narrationPoints: veluTotal })
      setNumberRollKey(key => key + 1)
    },
  }
}
