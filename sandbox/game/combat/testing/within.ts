/** Matches any number in a range, for `expect`. */
export const within = (least: number, most: number) => ({
  asymmetricMatch: (value: number) => value >= least && value <= most,
  toString: () => `${least} to ${most}`,
});
