/** Number of points that can be taken back for free. */
const FREE_RESET_POINTS = 20;
/** Price of each further point. */
const RESET_PRICE_PER_POINT = 2;

/** Price of taking back the points of a page. `most`: the maximum. */
export const resetPrice = (spent: number, most: number): number =>
  Math.min(RESET_PRICE_PER_POINT * Math.max(spent - FREE_RESET_POINTS, 0), most);
