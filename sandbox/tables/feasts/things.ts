/**
 * Ids of the items that belong to one event each. The plans take their stars from here, and each
 * id added here also counts as an item that players need only once.
 */
export const feastThings = {
  april: { title: 'I0052118', avatar: 'I0051112' },
  spring: { outfit: 'I0053104', mount: 'I0071017' },
  halfyear: { outfit: 'I0053107', title: 'I0052119' },
  labour: { outfit: 'I0053101' },
  newbie: { title: 'I0052120', outfit: 'I0053102' },
  treasure: { title: 'I0052121', outfit: 'I0053105' },
  newyear: { title: 'I0052122', outfit: 'I0053106' },
  valentine: { title: 'I0052123', outfit: 'I0053103' },
} as const;

/** Items of which players need only one. */
const singleItems = new Set<string>(Object.values(feastThings).flatMap((things) => Object.values(things)));
/**
 * Accepts any id; those not listed above give `false`.
 */
export const isSingle = (tempId: string): boolean => singleItems.has(tempId);
