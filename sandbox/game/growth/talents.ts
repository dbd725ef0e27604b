/*
 * Keeps the talent levels of each character, answers the requests to switch pages, raise a talent
 * and reset a page, and feeds the results into strength and combat. Levels of all pages are in one
 * map, but only those on the page in use give bonuses and change skills. Changes go through the
 * methods of one object per role, which clear the cached rows where levels change and then refresh
 * the character's strength. Other modules reach this state through talentsOf and the hooks that
 * are filled in here.
 */
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { resetPrice } from '../../../src/growth/talents/reset-price.ts';
import type { TalentRow } from '../../../src/growth/talents/talent-table.ts';
import { MsgId, type PartialAnswerBody } from '../../../src/net/message-proto.ts';
import { constants } from '../../tables/constants.ts';
import { POINTS_FOR_SKILL } from '../../tables/page-skills.ts';
import { openLevels, talents } from '../../tables/talents/talents.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import { Role } from '../characters/role.ts';
import { type AttributeBonus, refreshStrength, strengthSources } from '../characters/strength.ts';
import { changeSources } from '../combat/changes.ts';
import { talentPages } from '../combat/talent-pages.ts';
import { bagsOf } from '../items/bags.ts';
import { characterData } from '../login/character-data.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { playedCharacters } from '../world/played-characters.ts';

const UNKNOWN_PAGE = addReason(10190, 'There is no such page of talents.');
const LOCKED = addReason(10191, 'This page of talents is still locked.');
const UNKNOWN = addReason(10192, 'Your class has no such talent.');
const NOT_IN_USE = addReason(10193, 'Enable this page of talents first.');
const HAS_HIGHEST_LEVEL = addReason(10194, 'You know all about this talent.');
const TOO_FEW_SPENT = addReason(10195, 'Spend more talent Pts on this page first.');
const NEEDS_OTHER_TALENT = addReason(10196, 'Another talent has to come first.');
const NO_POINTS = addReason(10197, 'Not enough talent Pts!');
const NOTHING_SPENT = addReason(10198, 'No talent Pts spent yet!');
const NOT_ENOUGH_DIAMONDS = addReason(10199, 'Not enough bound diamonds!');

/** Power that each talent point adds to a character. */
const POWER_PER_POINT = 25;

/** A character's talent pages, and the talents that the character has learned. */
class Talents {
  /** Number of the page in use; 0 if none. */
  page = 0;
  /** Points from GM commands, besides those of the character's level. */
  extraPoints = 0;
  /**
   * Level of each learned talent by id, for all pages together. A talent that isn't learned has no
   * entry. Whatever changes this map must clear cachedTalents too, or fights go on with the old
   * rows.
   */
  private readonly levels = new Map<string, number>();
  /** Learned talents of each page, cached because fights need the talents all the time. */
  private readonly cachedTalents = new Map<number, readonly TalentRow[]>();

  constructor(private readonly role: Role) {}

  /** All points of the character. Each page can spend all of them. */
  get points(): number {
    // The total is part of the character's strength: extraPoints gets into it as the bonus
    // 'talentPoints' below, so a change of extraPoints shows here only after refreshStrength.
    return this.role.netData.getNumber(NET_ATT.net_talent_point);
  }

  describe(): PartialAnswerBody<183> {
    return { page: this.page, talents: Array.from(this.levels, ([id, lv]) => ({ id, lv })) };
  }

  learnedOn(page: number): readonly TalentRow[] {
    const known = this.cachedTalents.get(page);
    if (known) return known;
    // The rows of a talent are its levels, starting at 1: level 3 is row 2. An unknown id or a
    // level outside the table would fail here, so setLevels must get valid ones.
    const rows = Array.from(this.levels, ([id, lv]) => talents.get(id)![lv - 1]!);
    const learned = rows.filter(({ ascription }) => ascription === page);
    this.cachedTalents.set(page, learned);
    return learned;
  }

  /**
   * A talent's level is also the number of points spent on it: talents at levels 5 and 3 make 8.
   */
  spentOn = (page: number): number => this.learnedOn(page).reduce((sum, { lv }) => sum + lv, 0);

  /** Code of the reason why the character can't use a page; 0 if the page can be used. */
  whyPageIsRefused(page: number): number {
    // Pages count from 1. Page 0, which stands for none, finds no level here and is refused as
    // unknown.
    const openLv = openLevels[page - 1];
    if (!openLv) return UNKNOWN_PAGE;
    return this.role.netData.getNumber(NET_ATT.net_lv) < openLv ? LOCKED : 0;
  }

  switchTo(page: number): void {
    // Doesn't check whether the page is open: requests do that first, while the GM order skips it
    // on purpose of its help text, "whatever your level is".
    this.page = page;
    refreshStrength(this.role);
  }

  raiseTalent(id: string): void {
    const row = talents.get(id)?.[0];
    // An unknown id leaves row undefined, so its vocation can't match either and the same refusal
    // covers both cases.
    if (row?.vocation !== this.role.vocation) refuse(UNKNOWN);
    const refusal = this.whyTalentIsRefused(row);
    if (refusal) refuse(refusal);
    this.setLevel(id, this.levelOf(id) + 1);
  }

  setLevel(id: string, lv: number): void {
    this.setLevels([[id, lv]]);
  }

  /**
   * Takes many levels at once, so that strength is refreshed once rather than for each talent.
   * Entries that aren't listed keep their level.
   */
  setLevels(levels: readonly (readonly [id: string, lv: number])[]): void {
    for (const [id, lv] of levels) this.levels.set(id, lv);
    this.cachedTalents.clear();
    refreshStrength(this.role);
  }

  resetPage(page: number): void {
    const refusal = this.whyPageIsRefused(page);
    if (refusal) refuse(refusal);
    // The checks come before the payment, so a refused reset costs nothing. The price depends on
    // the points spent, which therefore have to be counted before the page is forgotten.
    const spent = this.spentOn(page);
    if (!spent) refuse(NOTHING_SPENT);
    const price = resetPrice(spent, constants.resetTianfu_Cost);
    if (this.role.netData.getNumber(NET_ATT.net_bind_gold) < price) refuse(NOT_ENOUGH_DIAMONDS);
    bagsOf(this.role).pay({ net_bind_gold: price });
    this.forgetPage(page);
  }

  forgetPage(page: number): void {
    // The loop runs over an array made earlier, so deleting from the map doesn't disturb it.
    for (const { id } of this.learnedOn(page)) this.levels.delete(id);
    this.cachedTalents.clear();
    refreshStrength(this.role);
  }

  /**
   * Returns the first reason that applies, or 0, so the order decides what the player is told. The
   * last check compares the points spent on this page alone with the total, as pages don't share
   * points: 4 spent of 5 allows one more level, 5 of 5 doesn't.
   */
  private whyTalentIsRefused({ id, maxLv, ascription, needPoint, preTelent, preTelentLv }: TalentRow): number {
    const spent = this.spentOn(ascription);
    if (ascription !== this.page) return NOT_IN_USE;
    if (this.whyPageIsRefused(ascription)) return LOCKED;
    if (this.levelOf(id) >= maxLv) return HAS_HIGHEST_LEVEL;
    if (spent < needPoint) return TOO_FEW_SPENT;
    if (preTelent && this.levelOf(preTelent) < preTelentLv) return NEEDS_OTHER_TALENT;
    return spent < this.points ? 0 : NO_POINTS;
  }

  private levelOf = (id: string): number => this.levels.get(id) ?? 0;
}

export const talentsOf = oneForEach((role: Role) => new Talents(role));

/** Talents on the page in use, which change the character's skills. */
function learnedTalents(role: Role): readonly TalentRow[] {
  const own = talentsOf(role);
  return own.learnedOn(own.page);
}

/**
 * Keyed by the array of learned talents. This works because learnedOn returns the same array until
 * a level changes, and a new one afterwards.
 */
const asChangeSources = oneForEach((learned: readonly TalentRow[]) => learned.map((row) => ({ row })));
changeSources.push((role) => asChangeSources(learnedTalents(role)));

characterData.talents = (role) => talentsOf(role).describe();

strengthSources.push((owner) => {
  // Strength is also computed for owners that aren't player characters; they have no talents.
  if (!(owner instanceof Role)) return [];
  const learned = learnedTalents(owner);
  const spent = learned.reduce((sum, { lv }) => sum + lv, 0);
  // Bonuses and power count the page in use: 10 points spent there add 250 power. The extra points
  // apply whatever the page is. Ids in magics and values in magicsPars belong together by index.
  return [
    ...learned.flatMap(({ magics, magicsPars }) => magics.map((id, i): AttributeBonus => [id, magicsPars[i]!])),
    ['zhanli', POWER_PER_POINT * spent],
    ['talentPoints', talentsOf(owner).extraPoints],
  ];
});

talentPages.inUse = (role) => talentsOf(role).page;

// The skill of a page depends on the character's total, not on the points spent on the page; 0
// means no skill.
talentPages.pageWithSkill = (role) => {
  const { page, points } = talentsOf(role);
  return points >= POINTS_FOR_SKILL ? page : 0;
};

talentPages.switchTo = (role, page) => {
  const own = talentsOf(role);
  // Called for a switch that the player didn't ask for directly, so a page that is locked, unknown
  // or already in use is skipped without a refusal.
  if (page === own.page || own.whyPageIsRefused(page)) return;
  own.switchTo(page);
  // The page goes out before the skills that depend on it. A character that isn't in a world has
  // no skills to update.
  role.player?.push(MsgId.S2C_183, own.describe());
  playedCharacters.get(role)?.updateSkills(Date.now());
};

on(MsgId.C2S_190, (player, { it }) => {
  const own = talentsOf(player.role);
  const refusal = own.whyPageIsRefused(it);
  if (refusal) refuse(refusal);
  own.switchTo(it);
  // The current set of skills uses this page from now on.
  player.push(MsgId.S2C_196, characterData.skillSets(player.role));
  return { it };
});

on(MsgId.C2S_191, ({ role }, { str }) => {
  talentsOf(role).raiseTalent(str);
  return { str };
});

on(MsgId.C2S_192, ({ role }, { it }) => {
  talentsOf(role).resetPage(it);
  return { it };
});
