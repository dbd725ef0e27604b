/** For expectations: any number from one to the other. */
export const within = (least: number, most: number) => ({
  asymmetricMatch: (value: number) => value >= least && value <= most,
  toString: () => `${least} to ${most}`,
});
