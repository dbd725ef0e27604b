interface SpotRequirements {
  stamina: number;
  armor: number;
}

/**
 * Returns the hardest spot for which a character is strong enough; `undefined` if he is too weak even for the first
 * one.
 */
export function bestSpot<Spot extends SpotRequirements>(
  spots: readonly Spot[],
  { stamina, armor }: Readonly<SpotRequirements>,
): Spot | undefined {
  const last = spots.at(-1);
  for (const [i, spot] of spots.entries()) {
    if (stamina === spot.stamina && armor === spot.armor) return spot;
    if (stamina < spot.stamina || armor < spot.armor) return spots[i - 1];
  }
  return last;
}
