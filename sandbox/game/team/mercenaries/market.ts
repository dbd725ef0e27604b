import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import { type Band, bandsFor, isWithin } from '../../../../src/team/mercenaries/rules.ts';
import type { YongbingRow } from '../../../../src/team/mercenaries/tables.ts';
import { hash } from '../../../art/draw/random.ts';
import { tables } from '../../../tables/tables.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { isFavourite } from './favourites.ts';
import { type Firm, powerOf } from './firm.ts';
import { firms } from './firms.ts';

const NO_RAID = addReason(11456, 'Nobody can be hired for that.');

/** Whoever is twice as strong as a raid asks for costs four times as much: so much power for a piece of gold. */
const RATE = 40;
/** Of people's companies so many are free at a time: a refresh brings others. */
const FREE = 0.7;

export const raidRows = (): readonly YongbingRow[] => (tables.get(DataFileName.YongbingData) ?? []) as YongbingRow[];

export const raidRow = (mapId: string): YongbingRow => raidRows().find(({ id }) => id === mapId) ?? refuse(NO_RAID);

/** A company for a raid, and what it asks for. */
export interface Offer {
  firm: Firm;
  power: number;
  price: number;
}

export function offerOf(firm: Firm, mapId: string): Offer {
  const power = powerOf(firm.teamFor(mapId));
  return { firm, power, price: 10 * Math.round(power ** 2 / (raidRow(mapId).combatRequire * RATE * 10)) };
}

const within = (offers: readonly Offer[], band: Band): Offer[] => offers.filter(({ power }) => isWithin(band, power));

/** The one with the most whom he can pay, above all those of players. */
function chooseBand({ netData }: Role, offers: readonly Offer[], bands: readonly Band[]): Band {
  const purse = netData.getNumber(NET_ATT.net_bind_money);
  const worthOf = ({ firm, price }: Offer) => (price > purse ? 0 : firm.isPlayers ? offers.length : 1);
  const worth = (band: Band) => within(offers, band).reduce((sum, offer) => sum + worthOf(offer), 0);
  const inUse = bands.filter((band) => within(offers, band).length);
  return inUse.sort((a, b) => worth(b) - worth(a))[0] ?? bands[0]!;
}

/** How often somebody has asked for others. */
const rounds = oneForEach((_role: Role) => ({ count: 0 }));

export const askForOthers = (role: Role): void => void rounds(role).count++;

/** Who can be hired now. Without a band it is the one that suits him. */
export function marketFor(role: Role, mapId: string, [low, high]: Band): { band: Band; offers: readonly Offer[] } {
  const bands = bandsFor(raidRow(mapId).combatRequire);
  const ready = firms().filter((firm) => firm.owner !== role && firm.isReadyFor(mapId));
  const all = ready.map((firm) => offerOf(firm, mapId));
  const band: Band = low || high ? [low, high] : chooseBand(role, all, bands);
  const found = within(all, band);
  const turn = ({ firm }: Offer) => hash(`${firm.id} ${role.id} ${rounds(role).count}`);
  const others = found.filter(({ firm }) => !firm.isPlayers && !isFavourite(role, firm));
  const busy = others.sort((a, b) => turn(a) - turn(b)).slice(Math.ceil(others.length * FREE));
  return { band, offers: found.filter((offer) => !busy.includes(offer)) };
}
