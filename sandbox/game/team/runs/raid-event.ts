/** What raids ask of the event round them, which answers it. */
export const raidEvent = {
  /** Whether one of a place, by its number, can be entered at all. */
  isPlaceOpen: (_place: number, _isAbyss: boolean): boolean => true,
};
