import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import { zoneTable } from '../../world/maps/map-tables';
import { askWho, type PartnerSource } from '../partner';
import { leaveTeam } from '../rooms/leave-team';
import type { Host } from './host';
import type { Offer } from './room-offers';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Somebody no longer strikes the dummy with the player. */
    UPDATE_MUZHUANG_INFO: [id: string];
  }
}

/** What the yard calls its party. */
const YARD = 5;
/** The skill set of partners for whom none was chosen. */
const USUAL = 1;
const offers = new Set<Offer>(['start', 'partners']);
const sets = new Map<string, number>();

const partners: PartnerSource = {
  ask: askWho(MsgId.C2S_1072),
  add(button, partner, done) {
    const wish = { strValue: partner.id, intValue: YARD, intValue2: this.setOf(partner) };
    ask(button, MsgId.C2S_1073, wish, done);
  },
  change(button, { id }, set, _isIn, done) {
    ask(button, MsgId.C2S_1081, { strValue: id, intValue: set }, () => {
      sets.set(id, set);
      done();
    });
  },
  setOf: ({ id }) => sets.get(id) ?? USUAL,
};

/** The yard lends a dummy to a party. It asks for nothing, and no strangers come. */
export const yardHost: Host = {
  titleOf: ({ mapId }) => zoneTable.get(mapId)?.name ?? 'Dummies',
  offersOf: () => offers,
  partnersFor: () => partners,
  start: (button, { mapId }) => leaveTeam(() => ask(button, MsgId.C2S_1075, { str: mapId })),
  remove: (button, _room, { id }) =>
    ask(button, MsgId.C2S_1074, { strValue: id, intValue: YARD }, () =>
      EventCenter.instance.emit(EventType.UPDATE_MUZHUANG_INFO, id),
    ),
};
