/** So many points can be taken back for nothing; each one more has this price. */
const FREE_POINTS = 20;
const POINT_PRICE = 2;

/** What it costs to take back the points of a page, and at most. */
export const resetPrice = (spent: number, most: number): number =>
  Math.min(POINT_PRICE * Math.max(spent - FREE_POINTS, 0), most);
