/** Id of the item that a change of race costs. */
export const RACE_TOKEN = 'I0020050';
