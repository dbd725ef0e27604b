/**
 * Functions that raids need from the event that can lock raids. The event replaces these defaults, as raids can't
 * import it.
 */
export const raidEvent = {
  /** Whether a group of raids can be entered now. `_place`: number of the group. */
  isPlaceOpen: (_place: number, _isAbyss: boolean): boolean => true,
};
