import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import { isPowerInRange, type PowerRange, powerRangesFor } from '../../../../src/team/mercenaries/rules.ts';
import type { YongbingRow } from '../../../../src/team/mercenaries/tables.ts';
import { hash } from '../../../art/draw/random.ts';
import { tables } from '../../../tables/tables.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { allCompanies } from './companies.ts';
import { type MercenaryCompany, teamPowerOf } from './company.ts';
import { isFavourite } from './favourites.ts';

const NO_RAID = addReason(11456, 'Nobody can be hired for that.');

/**
 * Power for each gold of the price, for a team that just meets the raid's requirement. The price rises with the square
 * of the power.
 */
const POWER_PER_GOLD = 40;
/** Share of the simulated companies that can be hired at a time. A refresh of the list changes the companies. */
const FREE_SHARE = 0.7;

export const raidRows = (): readonly YongbingRow[] => (tables.get(DataFileName.YongbingData) ?? []) as YongbingRow[];

export const raidRow = (mapId: string): YongbingRow => raidRows().find(({ id }) => id === mapId) ?? refuse(NO_RAID);

/** Company that can be hired for a raid, with its power and price. */
export interface Offer {
  firm: MercenaryCompany;
  power: number;
  price: number;
}

export function offerOf(firm: MercenaryCompany, mapId: string): Offer {
  const power = teamPowerOf(firm.teamFor(mapId));
  return { firm, power, price: 10 * Math.round(power ** 2 / (raidRow(mapId).combatRequire * POWER_PER_GOLD * 10)) };
}

const within = (offers: readonly Offer[], band: PowerRange): Offer[] =>
  offers.filter(({ power }) => isPowerInRange(band, power));

/**
 * Returns the range of power with the most teams that the character can pay for. Ranges with teams of real players come
 * first.
 */
function chooseBand({ netData }: Role, offers: readonly Offer[], bands: readonly PowerRange[]): PowerRange {
  const purse = netData.getNumber(NET_ATT.net_bind_money);
  const worthOf = ({ firm, price }: Offer) => (price > purse ? 0 : firm.isOwnedByPlayer ? offers.length : 1);
  const worth = (band: PowerRange) => within(offers, band).reduce((sum, offer) => sum + worthOf(offer), 0);
  const inUse = bands.filter((band) => within(offers, band).length);
  return inUse.sort((a, b) => worth(b) - worth(a))[0] ?? bands[0]!;
}

/** Number of times that a character has refreshed the list of companies. */
const refreshesOf = oneForEach((_role: Role) => ({ count: 0 }));

export const refreshMarket = (role: Role): void => void refreshesOf(role).count++;

/**
 * Returns the companies that can be hired now, in a range of power. For the range [0, 0] a suitable range is chosen.
 */
export function marketFor(
  role: Role,
  mapId: string,
  [low, high]: PowerRange,
): { band: PowerRange; offers: readonly Offer[] } {
  const bands = powerRangesFor(raidRow(mapId).combatRequire);
  const ready = allCompanies().filter((firm) => firm.owner !== role && firm.isReadyFor(mapId));
  const all = ready.map((firm) => offerOf(firm, mapId));
  const band: PowerRange = low || high ? [low, high] : chooseBand(role, all, bands);
  const found = within(all, band);
  const turn = ({ firm }: Offer) => hash(`${firm.id} ${role.id} ${refreshesOf(role).count}`);
  const others = found.filter(({ firm }) => !firm.isOwnedByPlayer && !isFavourite(role, firm));
  const busy = others.sort((a, b) => turn(a) - turn(b)).slice(Math.ceil(others.length * FREE_SHARE));
  return { band, offers: found.filter((offer) => !busy.includes(offer)) };
}
