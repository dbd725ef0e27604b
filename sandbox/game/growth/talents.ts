import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { resetPrice } from '../../../src/growth/talents/reset-price.ts';
import type { TalentRow } from '../../../src/growth/talents/talent-table.ts';
import { type AnswerGiven, MsgId } from '../../../src/net/message-proto.ts';
import { constants } from '../../tables/constants.ts';
import { POINTS } from '../../tables/page-skills.ts';
import { openLevels, talents } from '../../tables/talents/talents.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import { Role } from '../characters/role.ts';
import { type Gain, refresh, strengthSources } from '../characters/strength.ts';
import { changeSources } from '../combat/changes.ts';
import { talentPages } from '../combat/talent-pages.ts';
import { bagsOf } from '../items/bags.ts';
import { belongings } from '../login/entering.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { visitors } from '../world/visitors.ts';

const NO_PAGE = addReason(10190, 'There is no such page of talents.');
const LOCKED = addReason(10191, 'This page of talents is still locked.');
const UNKNOWN = addReason(10192, 'Your class has no such talent.');
const NOT_IN_USE = addReason(10193, 'Enable this page of talents first.');
const FULL = addReason(10194, 'You know all about this talent.');
const TOO_FEW = addReason(10195, 'Spend more talent Pts on this page first.');
const NOT_YET = addReason(10196, 'Another talent has to come first.');
const NO_POINTS = addReason(10197, 'Not enough talent Pts!');
const UNTOUCHED = addReason(10198, 'No talent Pts spent yet!');
const POOR = addReason(10199, 'Not enough bound diamonds!');

/** What each of them adds to the power of a character. */
const POWER = 25;

/** The pages of a character, and what he has learned on them. */
class Talents {
  /** In use; 0: none. */
  page = 0;
  /** Points that he has besides those of his level. */
  gift = 0;
  private readonly levels = new Map<string, number>();
  /** What he has learned on each page: fights ask for it all the time. */
  private readonly learned = new Map<number, readonly TalentRow[]>();

  constructor(private readonly role: Role) {}

  /** All that he has; each page may spend all of them. */
  get points(): number {
    return this.role.netData.getNumber(NET_ATT.net_talent_point);
  }

  describe(): AnswerGiven<183> {
    return { page: this.page, talents: Array.from(this.levels, ([id, lv]) => ({ id, lv })) };
  }

  learnedOn(page: number): readonly TalentRow[] {
    const known = this.learned.get(page);
    if (known) return known;
    const rows = Array.from(this.levels, ([id, lv]) => talents.get(id)![lv - 1]!);
    const learned = rows.filter(({ ascription }) => ascription === page);
    this.learned.set(page, learned);
    return learned;
  }

  spentOn = (page: number): number => this.learnedOn(page).reduce((sum, { lv }) => sum + lv, 0);

  /** Why he can't have to do with it yet; 0: he can. */
  judgePage(page: number): number {
    const openLv = openLevels[page - 1];
    if (!openLv) return NO_PAGE;
    return this.role.netData.getNumber(NET_ATT.net_lv) < openLv ? LOCKED : 0;
  }

  use(page: number): void {
    this.page = page;
    refresh(this.role);
  }

  raise(id: string): void {
    const row = talents.get(id)?.[0];
    if (row?.vocation !== this.role.vocation) refuse(UNKNOWN);
    const refusal = this.judge(row);
    if (refusal) refuse(refusal);
    this.learn(id, this.levelOf(id) + 1);
  }

  learn(id: string, lv: number): void {
    this.learnAll([[id, lv]]);
  }

  learnAll(levels: readonly (readonly [id: string, lv: number])[]): void {
    for (const [id, lv] of levels) this.levels.set(id, lv);
    this.learned.clear();
    refresh(this.role);
  }

  reset(page: number): void {
    const refusal = this.judgePage(page);
    if (refusal) refuse(refusal);
    const spent = this.spentOn(page);
    if (!spent) refuse(UNTOUCHED);
    const price = resetPrice(spent, constants.resetTianfu_Cost);
    if (this.role.netData.getNumber(NET_ATT.net_bind_gold) < price) refuse(POOR);
    bagsOf(this.role).pay({ net_bind_gold: price });
    this.forget(page);
  }

  forget(page: number): void {
    for (const { id } of this.learnedOn(page)) this.levels.delete(id);
    this.learned.clear();
    refresh(this.role);
  }

  private judge({ id, maxLv, ascription, needPoint, preTelent, preTelentLv }: TalentRow): number {
    const spent = this.spentOn(ascription);
    if (ascription !== this.page) return NOT_IN_USE;
    if (this.judgePage(ascription)) return LOCKED;
    if (this.levelOf(id) >= maxLv) return FULL;
    if (spent < needPoint) return TOO_FEW;
    if (preTelent && this.levelOf(preTelent) < preTelentLv) return NOT_YET;
    return spent < this.points ? 0 : NO_POINTS;
  }

  private levelOf = (id: string): number => this.levels.get(id) ?? 0;
}

export const talentsOf = oneForEach((role: Role) => new Talents(role));

/** What he has learned on the page in use: it changes his skills. */
function learnedTalents(role: Role): readonly TalentRow[] {
  const own = talentsOf(role);
  return own.learnedOn(own.page);
}

const asSources = oneForEach((learned: readonly TalentRow[]) => learned.map((row) => ({ row })));
changeSources.push((role) => asSources(learnedTalents(role)));

belongings.talents = (role) => talentsOf(role).describe();

strengthSources.push((owner) => {
  if (!(owner instanceof Role)) return [];
  const learned = learnedTalents(owner);
  const spent = learned.reduce((sum, { lv }) => sum + lv, 0);
  return [
    ...learned.flatMap(({ magics, magicsPars }) => magics.map((id, i): Gain => [id, magicsPars[i]!])),
    ['zhanli', POWER * spent],
    ['talentPoints', talentsOf(owner).gift],
  ];
});

talentPages.inUse = (role) => talentsOf(role).page;

talentPages.pageWithSkill = (role) => {
  const { page, points } = talentsOf(role);
  return points >= POINTS ? page : 0;
};

talentPages.switchTo = (role, page) => {
  const own = talentsOf(role);
  if (page === own.page || own.judgePage(page)) return;
  own.use(page);
  role.player?.push(MsgId.S2C_183, own.describe());
  visitors.get(role)?.learn(Date.now());
};

on(MsgId.C2S_190, (player, { it }) => {
  const own = talentsOf(player.role);
  const refusal = own.judgePage(it);
  if (refusal) refuse(refusal);
  own.use(it);
  // The set of skills in use has this page from now on.
  player.push(MsgId.S2C_196, belongings.skillSets(player.role));
  return { it };
});

on(MsgId.C2S_191, ({ role }, { str }) => {
  talentsOf(role).raise(str);
  return { str };
});

on(MsgId.C2S_192, ({ role }, { it }) => {
  talentsOf(role).reset(it);
  return { it };
});
