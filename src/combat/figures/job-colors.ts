/** Colours of names in the damage statistics, by the id of the class. */
export const jobColorList: readonly string[] = [
  '#ffffff',
  '#c59a6d',
  '#69cbee',
  '#f0ece3',
  '#fff369',
  '#acd471',
  '#f28bb8',
];
