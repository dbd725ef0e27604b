import { COST_MONEY_TYPE } from '../../../../../src/core/constants/codes.ts';
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { guildRules } from '../../../../tables/guild.ts';
import { bars } from '../../../../tables/guild-bosses.ts';
import { goods } from '../../../../tables/items.ts';
import type { Role } from '../../../characters/role.ts';
import { bagsOf } from '../../../items/bags.ts';
import { type Item, makeItem } from '../../../items/goods.ts';
import { addReason, refuse } from '../../../server/refusals.ts';
import { tallyOf } from '../../../server/tallies.ts';
import { sendLeftovers } from '../../leftovers.ts';
import { personOf, somebody } from '../../people.ts';
import { nameOf } from '../../talk/stage.ts';
import { Event, type Guild } from '../guild.ts';
import { guildMoments, guildOf, guilds, hisGuild, memberOf } from '../guilds.ts';
import { ruledBy } from '../rights.ts';
import { beginAnew, type Feat, featOf, type Hunt, huntsOf } from './hunt.ts';

const UNKNOWN = addReason(11330, 'Nobody knows that boss.');
const LOCKED = addReason(11331, 'Your guild has not unlocked that boss yet.');
const OVER = addReason(11332, 'This boss has fallen, and all of his chests are open.');
const LEVEL = addReason(11333, 'Your guild needs a higher level for that boss.');
const BEFORE = addReason(11334, 'Defeat the previous boss first.');
const OPEN = addReason(11335, 'That boss is unlocked already.');
const POOR = addReason(11336, 'The guild does not have enough funds.');
const NO_CHEST = addReason(11337, 'There is no chest for you there.');
const FEW_DONATIONS = addReason(11338, 'You have to donate more often this week to open it.');
const NO_BEST = addReason(11339, 'Fight this boss yourself first.');

/** So many challenges a day cost nothing. */
const FREE = 1;
/** What a boss leaves to the guild's funds, for each of its levels that he asks for. */
const SPOILS = 5000;

export const hisHunt = (role: Role, mapId: string): Hunt => huntsOf(hisGuild(role)).get(mapId) ?? refuse(UNKNOWN);

const challenges = (role: Role) => tallyOf("challenge of the guild's bosses", role, 'day');
export const freeChallenges = (role: Role): number => Math.max(0, FREE - challenges(role).count);

/** Whoever may challenge him has paid for it now. */
export function payChallenge(role: Role, mapId: string): void {
  const hunt = hisHunt(role, mapId);
  if (!hunt.isOpen) refuse(LOCKED);
  if (hunt.isOver) refuse(OVER);
  if (!freeChallenges(role))
    bagsOf(role).change((draft) => draft.spend(role, `${COST_MONEY_TYPE.GOLD_B}`, Number(guildRules.bossCostBindGold)));
  challenges(role).count++;
}

/** How many of his bars are gone with so much harm. */
export function barsBrokenBy(harm: number): number {
  let rest = harm;
  const next = bars.findIndex((bar) => {
    rest -= bar;
    return rest <= 0;
  });
  return next < 0 ? bars.length : next;
}

export const barsLeft = (feat: Feat): number => bars.length - feat.bars;

/** Each bar that he hasn't broken yet in that week is a small chest for him, at once. Tells what was in them. */
export function breakBars(role: Role, feat: Feat, harm: number): { boxes: number; items: Item[] } {
  const boxes = Math.max(0, barsBrokenBy(harm) - feat.bars);
  if (!boxes) return { boxes, items: [] };
  feat.bars += boxes;
  const finds = [
    [goods.refineStone, boxes],
    [goods.boundGold, boxes * 15 * role.record.lv],
  ] as const;
  bagsOf(role).change((draft) => {
    for (const [id, count] of finds) draft.earn(role, id, count);
  });
  return { boxes, items: finds.map(([id, count]) => makeItem(id, count)) };
}

/** What somebody does to a boss, and what he has had of him: of the week in which he has begun. */
export interface Bout {
  readonly guild: Guild;
  readonly hunt: Hunt;
  readonly feat: Feat;
}

export const boutOf = (role: Role, guild: Guild, mapId: string): Bout => ({
  guild,
  hunt: huntsOf(guild).get(mapId)!,
  feat: featOf(role.id, mapId),
});

/** A challenge is over: his guild has come so much further. Whoever has left it meanwhile has done it for himself. */
export function finishChallenge(role: Role, { guild, hunt, feat }: Bout, harm: number, boxes: number): void {
  if (harm <= 0 || guildOf(role) !== guild) return;
  feat.best = Math.max(feat.best, harm);
  note(guild, hunt, { id: role.id, name: nameOf(role) }, harm, boxes);
}

export function note(guild: Guild, hunt: Hunt, by: { id: string; name: string }, harm: number, boxes: number): void {
  const wasFallen = hunt.isFallen;
  hunt.strike(by.id, harm);
  hunt.write({ name: by.name, intValue: harm, int2Value: boxes });
  if (!wasFallen && hunt.isFallen) celebrate(guild, hunt);
}

function celebrate(guild: Guild, { row }: Hunt): void {
  const spoils = SPOILS * row.level;
  guild.money += spoils;
  guild.write(Event.BOSS_FELL, row.name, `${spoils}`);
  guildMoments.bossFalls.tell(guild, row.name);
  guildMoments.changes.tell(guild);
}

/** What he has done before can be done again without him, as long as it counts. */
export const canRepeat = (role: Role, hunt: Hunt): boolean =>
  hunt.isOpen && !hunt.isFallen && featOf(role.id, hunt.row.id).best > 0;

export function repeatChallenge(role: Role, mapId: string): void {
  const hunt = hisHunt(role, mapId);
  if (hunt.isFallen) refuse(OVER);
  if (!canRepeat(role, hunt)) refuse(hunt.isOpen ? NO_BEST : LOCKED);
  payChallenge(role, mapId);
  const bout = boutOf(role, hisGuild(role), mapId);
  finishChallenge(role, bout, bout.feat.best, 0);
}

/** Once he has fallen, each member has a chest, as long as there are some. */
export const hasChest = (role: Role, { row, isFallen, chests }: Hunt): boolean =>
  isFallen && chests > 0 && !featOf(role.id, row.id).hasOpened;

export const hasDonated = (role: Role, { row }: Hunt): boolean =>
  (memberOf(role)?.donations ?? 0) >= row.awardsCondition;

export function openChest(role: Role, mapId: string): void {
  const hunt = hisHunt(role, mapId);
  if (!hasChest(role, hunt)) refuse(NO_CHEST);
  if (!hasDonated(role, hunt)) refuse(FEW_DONATIONS);
  hunt.chests--;
  featOf(role.id, mapId).hasOpened = true;
  bagsOf(role).change((draft) => {
    for (const [id, count] of hunt.row.awards) draft.earn(role, id, Number(count));
  });
}

const letter = {
  sender: 'Fernhollow Post',
  title: "A chest of your guild's boss",
  text: 'He has got up again and wanted his chest back. We were faster.',
};

/** Whoever may open a chest and never has, in the order of the members. Only players read letters. */
function sendChests(guild: Guild): void {
  for (const hunt of huntsOf(guild).values())
    for (const id of guild.members.keys()) {
      const role = personOf(id) ? undefined : somebody(id);
      if (!role || !hasChest(role, hunt) || !hasDonated(role, hunt)) continue;
      hunt.chests--;
      featOf(id, hunt.row.id).hasOpened = true;
      sendLeftovers(role, letter, hunt.row.awards);
    }
}
guildMoments.weekEnds.add('bosses', () => {
  for (const guild of guilds.values()) sendChests(guild);
  beginAnew();
});

/** Why a guild can't unlock him; 0: it can. */
export function judgeUnlocking(guild: Guild, { row, isOpen }: Hunt): number {
  const all = [...huntsOf(guild).values()];
  const before = all[all.findIndex((hunt) => hunt.row === row) - 1];
  if (isOpen) return OPEN;
  if (guild.lv < row.level) return LEVEL;
  return before && !before.isFallen ? BEFORE : 0;
}

/** Leader and officers pay for it with the guild's funds, or with diamonds of their own. */
export function unlockBoss(role: Role, mapId: string, isFromFunds: boolean): void {
  const guild = ruledBy(role, MsgId.C2S_271);
  const hunt = hisHunt(role, mapId);
  const reason = judgeUnlocking(guild, hunt);
  if (reason) refuse(reason);
  const { cost1, cost2 } = hunt.row;
  if (isFromFunds) {
    if (guild.money < cost1) refuse(POOR);
    guild.money -= cost1;
  } else bagsOf(role).change((draft) => draft.spend(role, `${COST_MONEY_TYPE.GOLD_B}`, cost2));
  hunt.isOpen = true;
  guildMoments.changes.tell(guild, role);
}
