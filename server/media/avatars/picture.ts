/** Avatars share one box of 200 by 200, whose corners a round frame cuts off. */
export const picture = (background: string, drawing: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="384" height="384" viewBox="0 0 200 200">
    <rect width="200" height="200" fill="${background}"/>${drawing}
  </svg>`
