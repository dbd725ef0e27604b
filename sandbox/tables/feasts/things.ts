export const feastThings = {
  april: { title: 'I0052118', avatar: 'I0051112' },
  spring: { outfit: 'I0053104', mount: 'I0071017' },
  halfyear: { outfit: 'I0053107', title: 'I0052119' },
  labour: { outfit: 'I0053101' },
} as const;
