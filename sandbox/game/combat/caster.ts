import type { ChangedSkill } from '../../../src/combat/skills/changed-skill.ts';
import { ItemIndex, SkillStatus, SkillType } from '../../../src/core/constants/codes.ts';
import { ATK_BASE_DISTANCE } from '../../../src/core/constants/const.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { type AnswerGiven, MsgId } from '../../../src/net/message-proto.ts';
import { CELL, type Point } from '../../../src/world/geometry/thing-utils.ts';
import { Bresenham } from '../../../src/world/grid/bresenham.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import { rowOf } from '../items/goods.ts';
import { belongings } from '../login/entering.ts';
import { addReason, refuse } from '../server/refusals.ts';
import type { Character } from '../world/beings/characters.ts';
import { canDo } from './buffs.ts';
import { isDash, strike } from './deeds.ts';
import type { Fighter } from './fighter.ts';
import { addPower, pointsOf, powerOf } from './resources.ts';
import { type Skillbook, skillbookOf } from './skillbook.ts';
import { chooseTargets, distanceBetween } from './targets.ts';
import { tellCast } from './telling.ts';

const DEAD = addReason(10120, 'The dead cast no spells.');
const UNKNOWN = addReason(10121, 'You have not learned this skill.');
const RESTING = addReason(10122, 'This skill is not ready yet.');
const POOR = addReason(10123, 'You have too little power for this skill.');
const NOBODY = addReason(10124, 'There is nobody whom it could reach.');
const WRONG_TIME = addReason(10125, 'This skill has to wait for its moment.');
const BROKEN_OFF = addReason(10126, 'The spell was broken off.');
const BARRED = addReason(10132, 'You can’t do that now.');
const NO_WAY = addReason(10129, 'Something stands in your way.');

/** Messages may come in a bunch: what is so many milliseconds early is in time. */
const EARLY = 200;
/** Milliseconds after the end of a cast in which its end must be heard of. */
const SILENCE = 2000;
/** Whoever has walked farther than this has lost his spell. On a slow line he walks on for a moment before he knows of it. */
const STEP = 1.5 * CELL;
const HALTING = 400;

const { Normal, StartSing, InterSing, EndSing, Interrupted } = SkillStatus;
const { NORMAL_ATK, YINGCHANG, YINDAO, YINDAO2 } = SkillType;
const LASTING: readonly number[] = [YINGCHANG, YINDAO, YINDAO2];

export interface Wish {
  skillId: string;
  /** Whom it is aimed at, and who else may be hit. */
  targets: readonly string[];
  startSing: number;
}

/** The last cast, which may take its time. */
interface Spell {
  row: ChangedSkill;
  /** Milliseconds. */
  start: number;
  length: number;
  place: Point;
  ticks: number;
}

/** What a character does with his skills. Of what he asks, nothing is believed but which skill and whom. */
class Caster {
  private spell?: Spell;
  /** After these, others can follow that ask for them. */
  private readonly done = new Set<string>();

  constructor(private readonly character: Character) {}

  get book(): Skillbook {
    return skillbookOf(this.character.role);
  }

  /** Whoever dies or walks away loses his spell, and so does he who never says that it is over. */
  live(now: number): void {
    const { character, spell } = this;
    if (!spell?.length) return;
    if (now < spell.start + HALTING) spell.place = character.way.placeAt(now);
    const isOver = now > spell.start + spell.length + SILENCE;
    if (!isOver && !character.isDead && canDo(character, 'YINCHANG') && !this.hasWalked(spell, now)) return;
    this.spell = undefined;
    // Nobody says when he has done with shooting.
    if (spell.row.skillType !== YINDAO2) character.region.tell(character, MsgId.S2C_113, { strs: [character.id] });
  }

  /** Hunters shoot as they run. */
  private hasWalked({ row, place }: Spell, now: number): boolean {
    const { x, y } = this.character.way.placeAt(now);
    return row.skillType !== YINDAO2 && Math.hypot(x - place.x, y - place.y) > STEP;
  }

  /** Throws a refusal, or tells what has come of it. */
  ask({ skillId, targets, startSing }: Wish, now: number): AnswerGiven<111> {
    if (this.character.isDead) refuse(DEAD);
    const row = this.book.find(Number(skillId.slice(0, 5))) ?? refuse(UNKNOWN);
    if (startSing === EndSing || startSing === Interrupted) return this.end(row, targets, startSing, now);
    return startSing === InterSing ? this.tick(row, targets, now) : this.begin(row, targets, now);
  }

  /** Why he can't cast it now; 0: he can. */
  judge(row: ChangedSkill, targets: readonly Fighter[], now: number, early = EARLY): number {
    const { book, character } = this;
    if (!canDo(character, row.skillType === NORMAL_ATK ? 'ATTACK' : 'SKILL')) return BARRED;
    if (book.restOf(row, now) > early) return RESTING;
    if (powerOf(character) < (row.expend[1] ?? 0)) return POOR;
    if (!targets.length) return NOBODY;
    if (isDash(row) && !this.canRunTo(targets[0]!, now)) return NO_WAY;
    return row.releaseCon.every((name) => this.isMet(name, row.releaseConPars, targets[0]!, now)) ? 0 : WRONG_TIME;
  }

  /** By what players see when they cast it. */
  private canRunTo(target: Fighter, now: number): boolean {
    const { character } = this;
    return Bresenham.checkPass(character.cellAt(now), target.cellAt(now), character.region.grid);
  }

  private isMet(name: string, pars: readonly string[], target: Fighter, now: number): boolean {
    const [first = 0, second = 0] = pars.map(Number);
    if (name === 'checkHp') return target.hp <= target.maxHp * first;
    if (name === 'checkLianjiDian') return pointsOf(this.character) >= first;
    if (name === 'checkConditionSkillId') return this.done.has(`${pars[0]}`);
    if (name === 'checkEquipType') return this.kindInHand === first;
    const distance = distanceBetween(this.character, target, now);
    return distance >= first * ATK_BASE_DISTANCE - CELL && distance <= second * ATK_BASE_DISTANCE + CELL;
  }

  /** Of the off hand, or else of the other. */
  private get kindInHand(): number | undefined {
    const { role } = this.character;
    const set = role.netData.getNumber(NET_ATT.net_usingEquipIndex) || ItemIndex.bodyEquip1;
    const [main, off] = belongings.worn(role, set);
    const row = rowOf(off?.tempId || main?.tempId || '');
    return row && 'subType' in row ? row.subType : undefined;
  }

  private begin(row: ChangedSkill, ids: readonly string[], now: number): AnswerGiven<111> {
    const { book, character } = this;
    const targets = chooseTargets(character, row, ids, now);
    const refusal = this.judge(row, targets, now);
    if (refusal) refuse(refusal);
    this.done.add(`${row.id}`);
    if (row.releaseCon.includes('checkConditionSkillId')) this.done.delete(row.releaseConPars[0]!);
    const length = row.castingTime / (1 + character.read(NET_ATT.net_jiSu));
    const isAside = row.skillType === NORMAL_ATK && this.spell?.row.skillType === YINDAO2;
    // Anything else takes the place of a spell that isn't over.
    if (!isAside) this.spell = { row, start: now, length, place: character.way.placeAt(now), ticks: 0 };
    if (row.pCD) book.delayOthers(row.pCD / (1 + character.read(NET_ATT.net_jiSu)), now);
    // The time starts, and the price is paid, when it works.
    if (row.skillType !== YINGCHANG) this.pay(row, now);
    const hits = row.skillType === YINGCHANG ? [] : strike({ caster: character, row, targets, now });
    // One that has lost its casting time begins and ends as well.
    const status = LASTING.includes(row.skillType) ? StartSing : Normal;
    return tellCast({ caster: character, row, status, castingTime: length, target: targets[0], hits, now });
  }

  private tick(row: ChangedSkill, ids: readonly string[], now: number): AnswerGiven<111> {
    const { character, spell } = this;
    if (spell?.row.id !== row.id || row.skillType !== YINDAO2) refuse(WRONG_TIME);
    const interval = Math.max(row.interval / (1 + character.read(NET_ATT.net_jiSu)), 400);
    const due = spell.start + (spell.ticks + 1) * interval;
    if (now < due - EARLY || due > spell.start + spell.length + EARLY) refuse(RESTING);
    const targets = chooseTargets(character, row, ids, now);
    if (!targets.length) refuse(NOBODY);
    spell.ticks++;
    const hits = strike({ caster: character, row, targets, now });
    const { length: castingTime } = spell;
    return tellCast({
      caster: character,
      row,
      status: InterSing,
      castingTime,
      target: targets[0],
      hits,
      now,
    });
  }

  private end(row: ChangedSkill, ids: readonly string[], status: number, now: number): AnswerGiven<111> {
    const { character, spell } = this;
    this.spell = undefined;
    if (spell?.row.id !== row.id) refuse(BROKEN_OFF);
    const targets = chooseTargets(character, row, ids, now);
    const castingTime = spell.length;
    const tell = (told: number, hits: ReturnType<typeof strike> = []) =>
      tellCast({ caster: character, row, status: told, castingTime, target: targets[0], hits, now });
    if (status === Interrupted || row.skillType === YINDAO) return tell(status);
    const isEarly = now < spell.start + spell.length - EARLY;
    const isTooDear = powerOf(character) < (row.expend[1] ?? 0);
    if (isEarly || isTooDear || !targets.length || this.hasWalked(spell, now)) return tell(Interrupted);
    this.pay(row, now);
    return tell(EndSing, strike({ caster: character, row, targets, now }));
  }

  private pay(row: ChangedSkill, now: number): void {
    this.book.use(row, now);
    if (row.expend[1]) addPower(this.character, -row.expend[1]);
  }
}

export const casterOf = oneForEach((character: Character) => new Caster(character));
