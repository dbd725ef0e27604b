/**
 * Functions that raids need from the event that can lock them. The event replaces them, because raids can't import it.
 */
export const raidEvent = {
  /** Whether the raids of a place, given by its number, can be entered now. */
  isPlaceOpen: (_place: number, _isAbyss: boolean): boolean => true,
};
