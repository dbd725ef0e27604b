interface Demand {
  stamina: number;
  armor: number;
}

/** The hardest place for which somebody is strong enough; nothing when he is too weak even for the first one. */
export function bestSpot<Spot extends Demand>(
  spots: readonly Spot[],
  { stamina, armor }: Readonly<Demand>,
): Spot | undefined {
  const last = spots.at(-1);
  for (const [i, spot] of spots.entries()) {
    if (stamina === spot.stamina && armor === spot.armor) return spot;
    if (stamina < spot.stamina || armor < spot.armor) return spots[i - 1];
  }
  return last;
}
