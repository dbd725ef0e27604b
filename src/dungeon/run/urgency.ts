/** The colour of somebody's health on the own side: who isn't green needs a healer, and who is red needs him now. */
export const urgency = (health: number) => (health > 0.6 ? 'vigour' : health > 0.3 ? 'energy' : 'health');
