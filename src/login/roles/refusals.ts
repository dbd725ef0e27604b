/** Code of the server's answer if the name is taken. */
export const NAME_TAKEN = -2;

/** Reasons why a character can't be created or renamed, by the code of the server's answer. */
export const nameRefusals: Readonly<Record<number, string>> = {
  [NAME_TAKEN]: 'Character name already exists - please choose another',
  [-3]: 'Character name contains invalid characters',
  [-4]: 'Invalid invitation code - please verify',
  [-5]: 'Illegal characters detected',
  [-14]: 'The role is created too frequently, please try again later.',
  10227: 'Requirements not met for creation',
  10230: 'Duplicate name detected',
  10231: 'Name too long (max 5 characters)',
  10353: 'Maximum character limit reached',
  10364: 'Existing class Restriction - cannot create duplicate',
};

export const refusalText = (code: number): string => nameRefusals[code] ?? 'Error';
