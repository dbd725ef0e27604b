import { questions } from '../core/questions';

/** What the main screen asks of higher rooms, each with what holds until a feature answers. */
export const hudServices = questions({
  /** The picture of the appearance that the character wears; empty: the portrait of his figure is shown. */
  wornAvatar: (): string => '',
  isRaidMap: (_mapId: string): boolean => false,
});
