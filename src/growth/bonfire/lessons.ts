const STEP = 0.1;

/**
 * The part that the bonfire adds to what somebody learns: the more, the further the best of his account is ahead of him.
 * `range` is how much a single level counts, and the most that all of them do. Server and client reckon alike.
 */
export function lessonsOf(value: number, gap: number, [least, most]: readonly [number, number]): number {
  return value * Math.min(Math.max(gap * least * STEP + 1, least), most);
}

export const parseRange = (text: string): [number, number] => {
  const [least = 1, most = 1] = text.split(',').map(Number);
  return [least, most];
};
