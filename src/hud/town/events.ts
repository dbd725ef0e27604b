import { NetClient } from '../../net/net-client';
import { canOpenFeature, featureDots } from '../../ui/dialogs/features';
import { wouldHaveDot } from '../../ui/main-screen/button-entry';
import { townButtons } from '../../ui/main-screen/event-buttons';
import { LitDots } from '../../ui/red-dots/lit-dots';
import { townHouses } from './houses';

/** Whether the town has events: they belong to the player's own server. */
export const hasTownEvents = (): boolean => !NetClient.isKuaFu();

/** Whether a house or an event button of the town has a red dot. */
export const isTownLit = (): boolean =>
  townHouses.some(
    ({ system }) => canOpenFeature(system) && featureDots.of(system).some((id) => LitDots.getInstance().has(id)),
  ) ||
  (hasTownEvents() && townButtons().some(([, row]) => wouldHaveDot(row)));
