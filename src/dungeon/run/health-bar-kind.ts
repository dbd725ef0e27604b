/**
 * Returns the colour of a team member's health bar: green, yellow if the member needs a healer, or red if that is
 * urgent.
 */
export const healthBarKind = (health: number) => (health > 0.6 ? 'vigour' : health > 0.3 ? 'energy' : 'health');
