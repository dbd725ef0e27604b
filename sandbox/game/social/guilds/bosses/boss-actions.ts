import { COST_MONEY_TYPE } from '../../../../../src/core/constants/codes.ts';
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { guildRules } from '../../../../tables/guild.ts';
import { healthBars } from '../../../../tables/guild-bosses.ts';
import { goods } from '../../../../tables/items.ts';
import type { Role } from '../../../characters/role.ts';
import { bagsOf } from '../../../items/bags.ts';
import { type Item, makeItem } from '../../../items/item.ts';
import { addReason, refuse } from '../../../server/refusals.ts';
import { tallyOf } from '../../../server/tallies.ts';
import { sendLeftovers } from '../../leftovers.ts';
import { findCharacter, simulatedPlayerOf } from '../../simulated-players.ts';
import { nameOf } from '../../talk/play-scene.ts';
import { type Guild, GuildEvent } from '../guild.ts';
import { guildMoments, guildOf, guilds, memberOf, requireGuild } from '../guilds.ts';
import { requireRight } from '../rights.ts';
import { type BossRecord, bossRecordOf, type GuildBossHunt, huntsOf, resetHunts } from './hunt.ts';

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

/** Number of free challenges a day. */
const FREE_CHALLENGES = 1;
/** Guild funds for a defeated boss, for each guild level that the boss requires. */
const FUNDS_PER_LEVEL = 5000;

export const requireHunt = (role: Role, mapId: string): GuildBossHunt =>
  huntsOf(requireGuild(role)).get(mapId) ?? refuse(UNKNOWN);

const challengesToday = (role: Role) => tallyOf("challenge of the guild's bosses", role, 'day');
export const freeChallenges = (role: Role): number => Math.max(0, FREE_CHALLENGES - challengesToday(role).count);

/**
 * Takes the fee for challenging a guild boss, or uses up a free challenge. Throws a refusal if the boss can't be
 * challenged.
 */
export function payChallenge(role: Role, mapId: string): void {
  const hunt = requireHunt(role, mapId);
  if (!hunt.isOpen) refuse(LOCKED);
  if (hunt.isOver) refuse(OVER);
  if (!freeChallenges(role))
    bagsOf(role).change((draft) => draft.spend(role, `${COST_MONEY_TYPE.GOLD_B}`, Number(guildRules.bossCostBindGold)));
  challengesToday(role).count++;
}

/** Number of health bars that this much damage breaks. */
export function barsBrokenBy(harm: number): number {
  let rest = harm;
  const next = healthBars.findIndex((bar) => {
    rest -= bar;
    return rest <= 0;
  });
  return next < 0 ? healthBars.length : next;
}

export const unbrokenBars = (feat: BossRecord): number => healthBars.length - feat.bars;

/**
 * Gives the character a small chest for each of the boss's health bars that the character has broken for the first time
 * this week. Returns the number of chests and their content.
 */
export function breakBars(role: Role, feat: BossRecord, harm: number): { boxes: number; items: Item[] } {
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

/** Records in which the damage of a challenge counts: those of the week in which the challenge has begun. */
export interface ChallengeRecord {
  readonly guild: Guild;
  readonly hunt: GuildBossHunt;
  readonly feat: BossRecord;
}

export const challengeRecordOf = (role: Role, guild: Guild, mapId: string): ChallengeRecord => ({
  guild,
  hunt: huntsOf(guild).get(mapId)!,
  feat: bossRecordOf(role.id, mapId),
});

/** Counts the damage of a challenge for the guild, unless the character has left the guild meanwhile. */
export function finishChallenge(role: Role, { guild, hunt, feat }: ChallengeRecord, harm: number, boxes: number): void {
  if (harm <= 0 || guildOf(role) !== guild) return;
  feat.best = Math.max(feat.best, harm);
  addDamage(guild, hunt, { id: role.id, name: nameOf(role) }, harm, boxes);
}

export function addDamage(
  guild: Guild,
  hunt: GuildBossHunt,
  by: { id: string; name: string },
  harm: number,
  boxes: number,
): void {
  const wasFallen = hunt.isFallen;
  hunt.addDamage(by.id, harm);
  hunt.addLogEntry({ name: by.name, intValue: harm, int2Value: boxes });
  if (!wasFallen && hunt.isFallen) rewardGuild(guild, hunt);
}

function rewardGuild(guild: Guild, { row }: GuildBossHunt): void {
  const spoils = FUNDS_PER_LEVEL * row.level;
  guild.money += spoils;
  guild.addLogEntry(GuildEvent.BOSS_FELL, row.name, `${spoils}`);
  guildMoments.bossFalls.tell(guild, row.name);
  guildMoments.changes.tell(guild);
}

/** Whether the character can repeat the own best challenge without fighting. */
export const canRepeat = (role: Role, hunt: GuildBossHunt): boolean =>
  hunt.isOpen && !hunt.isFallen && bossRecordOf(role.id, hunt.row.id).best > 0;

export function repeatChallenge(role: Role, mapId: string): void {
  const hunt = requireHunt(role, mapId);
  if (hunt.isFallen) refuse(OVER);
  if (!canRepeat(role, hunt)) refuse(hunt.isOpen ? NO_BEST : LOCKED);
  payChallenge(role, mapId);
  const bout = challengeRecordOf(role, requireGuild(role), mapId);
  finishChallenge(role, bout, bout.feat.best, 0);
}

/** Whether a chest of the boss is left for this member. Each member can open one chest after the boss was defeated. */
export const hasChest = (role: Role, { row, isFallen, chests }: GuildBossHunt): boolean =>
  isFallen && chests > 0 && !bossRecordOf(role.id, row.id).hasOpened;

export const hasDonated = (role: Role, { row }: GuildBossHunt): boolean =>
  (memberOf(role)?.donations ?? 0) >= row.awardsCondition;

export function openChest(role: Role, mapId: string): void {
  const hunt = requireHunt(role, mapId);
  if (!hasChest(role, hunt)) refuse(NO_CHEST);
  if (!hasDonated(role, hunt)) refuse(FEW_DONATIONS);
  hunt.chests--;
  bossRecordOf(role.id, mapId).hasOpened = true;
  bagsOf(role).change((draft) => {
    for (const [id, count] of hunt.row.awards) draft.earn(role, id, Number(count));
  });
}

const letter = {
  sender: 'Fernhollow Post',
  title: "A chest of your guild's boss",
  text: 'He has got up again and wanted his chest back. We were faster.',
};

/**
 * Sends members the chests that they could have opened, in the order of the members. Simulated members need no mail.
 */
function sendChests(guild: Guild): void {
  for (const hunt of huntsOf(guild).values())
    for (const id of guild.members.keys()) {
      const role = simulatedPlayerOf(id) ? undefined : findCharacter(id);
      if (!role || !hasChest(role, hunt) || !hasDonated(role, hunt)) continue;
      hunt.chests--;
      bossRecordOf(id, hunt.row.id).hasOpened = true;
      sendLeftovers(role, letter, hunt.row.awards);
    }
}
guildMoments.weekEnds.add('bosses', () => {
  for (const guild of guilds.values()) sendChests(guild);
  resetHunts();
});

/** Code of the reason why a guild can't unlock a boss; 0 if it can. */
export function unlockRefusal(guild: Guild, { row, isOpen }: GuildBossHunt): number {
  const all = [...huntsOf(guild).values()];
  const before = all[all.findIndex((hunt) => hunt.row === row) - 1];
  if (isOpen) return OPEN;
  if (guild.lv < row.level) return LEVEL;
  return before && !before.isFallen ? BEFORE : 0;
}

/** Unlocks a boss for the guild. The leader and officers can pay with the guild's funds or with their own diamonds. */
export function unlockBoss(role: Role, mapId: string, isFromFunds: boolean): void {
  const guild = requireRight(role, MsgId.C2S_271);
  const hunt = requireHunt(role, mapId);
  const reason = unlockRefusal(guild, hunt);
  if (reason) refuse(reason);
  const { cost1, cost2 } = hunt.row;
  if (isFromFunds) {
    if (guild.money < cost1) refuse(POOR);
    guild.money -= cost1;
  } else bagsOf(role).change((draft) => draft.spend(role, `${COST_MONEY_TYPE.GOLD_B}`, cost2));
  hunt.isOpen = true;
  guildMoments.changes.tell(guild, role);
}
