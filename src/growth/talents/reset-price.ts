/** Number of points that can be taken back for free. */
const FREE_POINTS = 20;
/** Price of each further point. */
const POINT_PRICE = 2;

/** Price of taking back the points of a page. `most`: the maximum. */
export const resetPrice = (spent: number, most: number): number =>
  Math.min(POINT_PRICE * Math.max(spent - FREE_POINTS, 0), most);
