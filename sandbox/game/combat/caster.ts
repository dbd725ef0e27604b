import type { ChangedSkill } from '../../../src/combat/skills/changed-skill.ts';
import { ItemIndex, SkillStatus, SkillType } from '../../../src/core/constants/codes.ts';
import { ATK_BASE_DISTANCE } from '../../../src/core/constants/const.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { MsgId, type PartialAnswerBody } from '../../../src/net/message-proto.ts';
import { CELL_SIZE, type Point } from '../../../src/world/geometry/thing-utils.ts';
import { Bresenham } from '../../../src/world/grid/bresenham.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import { rowOf } from '../items/item.ts';
import { characterData } from '../login/character-data.ts';
import { addReason, refuse } from '../server/refusals.ts';
import type { Character } from '../world/beings/characters.ts';
import { applySkill, isDash } from './apply-skill.ts';
import { canDo } from './buffs.ts';
import type { Fighter } from './fighter.ts';
import { reportCast } from './report-cast.ts';
import { addPower, comboPointsOf, powerOf } from './resources.ts';
import { type Skillbook, skillbookOf } from './skillbook.ts';
import { chooseTargets, distanceBetween } from './targets.ts';

const CASTER_IS_DEAD = addReason(10120, 'The dead cast no spells.');
const NOT_LEARNED = addReason(10121, 'You have not learned this skill.');
const ON_COOLDOWN = addReason(10122, 'This skill is not ready yet.');
const NOT_ENOUGH_POWER = addReason(10123, 'You have too little power for this skill.');
const NO_TARGET = addReason(10124, 'There is nobody whom it could reach.');
const CONDITION_NOT_MET = addReason(10125, 'This skill has to wait for its moment.');
const WAS_INTERRUPTED = addReason(10126, 'The spell was broken off.');
const IS_FORBIDDEN = addReason(10132, 'You can’t do that now.');
const PATH_IS_BLOCKED = addReason(10129, 'Something stands in your way.');

/** Milliseconds by which a request may come early, as several messages can arrive at once. */
const EARLY_TOLERANCE_MS = 200;
/** Milliseconds after the end of a cast in which the client has to report the end. */
const END_TIMEOUT_MS = 2000;
/**
 * Pixels that a caster may walk before the spell is interrupted. Walking in the first HALTING_MS milliseconds doesn't
 * count, as a client with a slow connection stops the caster late.
 */
const MAX_STEP_PIXELS = 1.5 * CELL_SIZE;
const HALTING_MS = 400;

const { Normal, StartSing, InterSing, EndSing, Interrupted } = SkillStatus;
const { NORMAL_ATK, YINGCHANG, YINDAO, YINDAO2 } = SkillType;
const TYPES_WITH_DURATION: readonly number[] = [YINGCHANG, YINDAO, YINDAO2];

export interface CastRequest {
  skillId: string;
  /** Ids of the main target, then of other fighters who may be hit. */
  targets: readonly string[];
  startSing: number;
}

/** The character's last cast, which may have a casting time. */
interface CurrentCast {
  row: ChangedSkill;
  /** Start and duration of the cast, in milliseconds. */
  start: number;
  length: number;
  place: Point;
  ticks: number;
}

/**
 * Handles a character's requests to cast. Only the skill and the targets are taken from the client; all else is checked
 * here.
 */
class Caster {
  private spell?: CurrentCast;
  /** Ids of used skills, which allow skills that have to follow them. */
  private readonly precedingSkills = new Set<string>();

  constructor(private readonly character: Character) {}

  get book(): Skillbook {
    return skillbookOf(this.character.role);
  }

  /**
   * Interrupts the spell if the caster dies, is silenced or walks away, or if the client never reports the end of the
   * cast.
   */
  live(now: number): void {
    const { character, spell } = this;
    if (!spell?.length) return;
    if (now < spell.start + HALTING_MS) spell.place = character.path.positionAt(now);
    const isOver = now > spell.start + spell.length + END_TIMEOUT_MS;
    if (!isOver && !character.isDead && canDo(character, 'YINCHANG') && !this.hasWalked(spell, now)) return;
    this.spell = undefined;
    // Clients don't report the end of shooting, so a missing report is no interruption.
    if (spell.row.skillType !== YINDAO2)
      character.region.sendToViewers(character, MsgId.S2C_113, { strs: [character.id] });
  }

  /** Whether the caster has walked away from where the cast began. Hunters can walk while they shoot. */
  private hasWalked({ row, place }: CurrentCast, now: number): boolean {
    const { x, y } = this.character.path.positionAt(now);
    return row.skillType !== YINDAO2 && Math.hypot(x - place.x, y - place.y) > MAX_STEP_PIXELS;
  }

  /** Checks a request to cast and returns the result. Throws a refusal if the cast isn't possible. */
  requestCast({ skillId, targets, startSing }: CastRequest, now: number): PartialAnswerBody<111> {
    if (this.character.isDead) refuse(CASTER_IS_DEAD);
    const row = this.book.find(Number(skillId.slice(0, 5))) ?? refuse(NOT_LEARNED);
    if (startSing === EndSing || startSing === Interrupted) return this.endCast(row, targets, startSing, now);
    return startSing === InterSing ? this.continueCast(row, targets, now) : this.beginCast(row, targets, now);
  }

  /** Code of the reason why the character can't cast the skill now; 0 if the skill can be cast. */
  whyCastIsRefused(row: ChangedSkill, targets: readonly Fighter[], now: number, early = EARLY_TOLERANCE_MS): number {
    const { book, character } = this;
    if (!canDo(character, row.skillType === NORMAL_ATK ? 'ATTACK' : 'SKILL')) return IS_FORBIDDEN;
    if (book.cooldownLeft(row, now) > early) return ON_COOLDOWN;
    if (powerOf(character) < (row.expend[1] ?? 0)) return NOT_ENOUGH_POWER;
    if (!targets.length) return NO_TARGET;
    if (isDash(row) && !this.canChargeAt(targets[0]!, now)) return PATH_IS_BLOCKED;
    return row.releaseCon.every((name) => this.isMet(name, row.releaseConPars, targets[0]!, now))
      ? 0
      : CONDITION_NOT_MET;
  }

  /** Whether a straight path leads to the target, for a charge. Counts by cells, as the client does. */
  private canChargeAt(target: Fighter, now: number): boolean {
    const { character } = this;
    return Bresenham.checkPass(character.cellAt(now), target.cellAt(now), character.region.grid);
  }

  private isMet(name: string, pars: readonly string[], target: Fighter, now: number): boolean {
    const [first = 0, second = 0] = pars.map(Number);
    if (name === 'checkHp') return target.hp <= target.maxHp * first;
    if (name === 'checkLianjiDian') return comboPointsOf(this.character) >= first;
    if (name === 'checkConditionSkillId') return this.precedingSkills.has(`${pars[0]}`);
    if (name === 'checkEquipType') return this.weaponKind === first;
    const distance = distanceBetween(this.character, target, now);
    return distance >= first * ATK_BASE_DISTANCE - CELL_SIZE && distance <= second * ATK_BASE_DISTANCE + CELL_SIZE;
  }

  /** Kind of the item in the off hand, else of the main weapon. */
  private get weaponKind(): number | undefined {
    const { role } = this.character;
    const set = role.netData.getNumber(NET_ATT.net_usingEquipIndex) || ItemIndex.bodyEquip1;
    const [main, off] = characterData.worn(role, set);
    const row = rowOf(off?.tempId || main?.tempId || '');
    return row && 'subType' in row ? row.subType : undefined;
  }

  private beginCast(row: ChangedSkill, ids: readonly string[], now: number): PartialAnswerBody<111> {
    const { book, character } = this;
    const targets = chooseTargets(character, row, ids, now);
    const refusal = this.whyCastIsRefused(row, targets, now);
    if (refusal) refuse(refusal);
    this.precedingSkills.add(`${row.id}`);
    if (row.releaseCon.includes('checkConditionSkillId')) this.precedingSkills.delete(row.releaseConPars[0]!);
    const length = row.castingTime / (1 + character.read(NET_ATT.net_jiSu));
    const isAside = row.skillType === NORMAL_ATK && this.spell?.row.skillType === YINDAO2;
    // Replaces a spell that isn't over. Only a basic attack doesn't end the character's shooting.
    if (!isAside) this.spell = { row, start: now, length, place: character.path.positionAt(now), ticks: 0 };
    if (row.pCD) book.delayOthers(row.pCD / (1 + character.read(NET_ATT.net_jiSu)), now);
    // For a spell with a casting time, the cooldown and the price come at the end of the cast.
    if (row.skillType !== YINGCHANG) this.payForCast(row, now);
    const hits = row.skillType === YINGCHANG ? [] : applySkill({ caster: character, row, targets, now });
    // A spell whose casting time has dropped to 0 still has a start and an end.
    const status = TYPES_WITH_DURATION.includes(row.skillType) ? StartSing : Normal;
    return reportCast({ caster: character, row, status, castingTime: length, target: targets[0], hits, now });
  }

  private continueCast(row: ChangedSkill, ids: readonly string[], now: number): PartialAnswerBody<111> {
    const { character, spell } = this;
    if (spell?.row.id !== row.id || row.skillType !== YINDAO2) refuse(CONDITION_NOT_MET);
    const interval = Math.max(row.interval / (1 + character.read(NET_ATT.net_jiSu)), 400);
    const due = spell.start + (spell.ticks + 1) * interval;
    if (now < due - EARLY_TOLERANCE_MS || due > spell.start + spell.length + EARLY_TOLERANCE_MS) refuse(ON_COOLDOWN);
    const targets = chooseTargets(character, row, ids, now);
    if (!targets.length) refuse(NO_TARGET);
    spell.ticks++;
    const hits = applySkill({ caster: character, row, targets, now });
    const { length: castingTime } = spell;
    return reportCast({
      caster: character,
      row,
      status: InterSing,
      castingTime,
      target: targets[0],
      hits,
      now,
    });
  }

  private endCast(row: ChangedSkill, ids: readonly string[], status: number, now: number): PartialAnswerBody<111> {
    const { character, spell } = this;
    this.spell = undefined;
    if (spell?.row.id !== row.id) refuse(WAS_INTERRUPTED);
    const targets = chooseTargets(character, row, ids, now);
    const castingTime = spell.length;
    const tell = (told: number, hits: ReturnType<typeof applySkill> = []) =>
      reportCast({ caster: character, row, status: told, castingTime, target: targets[0], hits, now });
    if (status === Interrupted || row.skillType === YINDAO) return tell(status);
    const isEarly = now < spell.start + spell.length - EARLY_TOLERANCE_MS;
    const isTooDear = powerOf(character) < (row.expend[1] ?? 0);
    if (isEarly || isTooDear || !targets.length || this.hasWalked(spell, now)) return tell(Interrupted);
    this.payForCast(row, now);
    return tell(EndSing, applySkill({ caster: character, row, targets, now }));
  }

  private payForCast(row: ChangedSkill, now: number): void {
    this.book.startCooldown(row, now);
    if (row.expend[1]) addPower(this.character, -row.expend[1]);
  }
}

export const casterOf = oneForEach((character: Character) => new Caster(character));
