/** 13 balls are "2.1" overs. */
export function ballsToOvers(balls: number | string | null | undefined, ballsPerOver: number): string {
  // Null and text that is no number count as 0 balls.
  const count = Number(balls ?? 0) || 0;
  return `${Math.floor(count / ballsPerOver)}.${count % ballsPerOver}`;
}

/** "2.1" overs are 13 balls. */
export function formulaOverToBalls(overs: number | string | null | undefined, ballsPerOver: number): number {
  const [whole = '', balls = ''] = String(overs ?? '').split('.');
  // The part after the point is balls, not tenths: "17.3" with 6 balls an over is 17 * 6 + 3 =
  // 105.
  return leadingDigits(whole) * ballsPerOver + leadingDigits(balls);
}

function leadingDigits(text: string): number {
  return Number(/^\d*/.exec(text)![0]);
}
