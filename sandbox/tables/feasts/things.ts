export const feastThings = {
  april: { title: 'I0052118', avatar: 'I0051112' },
  spring: { outfit: 'I0053104', mount: 'I0071017' },
  halfyear: { outfit: 'I0053107', title: 'I0052119' },
  labour: { outfit: 'I0053101' },
} as const;

/** More than one of them is no use to anybody. */
const singles = new Set<string>(Object.values(feastThings).flatMap((things) => Object.values(things)));
export const isSingle = (tempId: string): boolean => singles.has(tempId);
