/*
 * Shows a popup about one skill and sends the request that raises its level. `refresh` stores the
 * parameters and `draw` fills the widgets from them; events and attribute changes are hooked to
 * the same `draw`, which reads the stored parameters again. What appears depends on whose skill it
 * is and whether the player may manage it. The upgrade button only sends a request and never
 * changes the level itself.
 */
import type { LearnedSkill } from '../../combat/skills/learned-skill';
import { SkillManager } from '../../combat/skills/skill-manager';
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { PaidStep } from '../../items/widgets/paid-step';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Box, Column, fillParent, Row } from '../../ui/kit/box';
import { Flash } from '../../ui/kit/burst';
import { Popup } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { activeRunesOf, skillPictureWith } from '../runes/runes';
import { ShownRunes, SkillRunes } from '../runes/skill-runes';
import { RATE_WIDTH, StepLines } from '../widgets/step-lines';
import { CastingRow } from './casting-row';
import { SkillCell } from './skill-cell';
import { ownDescription, plainDescription, SkillFacts } from './skill-facts';
import { canRaiseSkill, hasCharacterLevelFor, RELEVANT_ATTRIBUTES, skillUpgradePrices, whyNotUsable } from './skills';

export interface SkillInfoParams {
  roleSkillModel: LearnedSkill;
  /** Whether the player can only look at the skill. */
  onlyshow?: boolean;
  /** Runes of the other player whose skill this is. */
  funWenData?: readonly Body<'KnownRune'>[];
}

const { muted } = textColor.vellum;
const ICON_SIZE = 104;

/**
 * Popup about a skill: its effect now and at the next level, its runes, how it is cast, and the price of the next
 * level.
 */
export class SkillInfoDlgUI extends BaseDialog<SkillInfoParams> {
  override kind = 'popup' as const;
  override closesOutside = true;
  /**
   * `draw` and `onUpgradeBtnClick` read this without a check, so a `refresh` with parameters has
   * to come first.
   */
  private which?: SkillInfoParams;
  /**
   * With `draggable: false`, `SkillCell.init` leaves `isDragAble` false whatever the level of the
   * skill.
   */
  private readonly icon = make(SkillCell, { name: 'icon', size: ICON_SIZE, draggable: false });
  private readonly flash = make(Flash, { style: fillParent });
  private readonly facts = make(Box, { grow: 1 });
  private readonly lines = make(Column, { style: { alignSelf: 'stretch' } });
  /** Text that says why the player can't use the skill. */
  private readonly noStudy = make(Label, {
    name: 'noStudy',
    color: muted,
    wrap: true,
    style: { flexGrow: 1, flexBasis: 0 },
  });
  private readonly obstacle = (
    <Row gap={14} style={{ alignSelf: 'stretch' }}>
      <Row justify="center" style={{ width: RATE_WIDTH }}>
        <Icon icon="lock" size={34} />
      </Row>
      {this.noStudy}
    </Row>
  );
  private readonly runes = make(SkillRunes, { name: 'skillRunes' });
  private readonly shownRunes = new Column();
  private readonly casting = make(CastingRow, { name: 'castingRow' });
  private readonly foot = make(PaidStep, {
    text: 'Upgrade',
    onStep: () => this.onUpgradeBtnClick(),
  });
  private readonly frame = make(Popup, {
    onClose: this.onClickCloseBtn,
    pageStyle: { gap: 18, paddingTop: 26, paddingBottom: 26 },
  });

  view = () => {
    this.frame.children = [
      <Row gap={24} style={{ alignSelf: 'stretch' }}>
        <Box style={{ width: ICON_SIZE, height: ICON_SIZE }}>{[this.flash, this.icon]}</Box>
        {this.facts}
      </Row>,
      this.lines,
      this.obstacle,
      this.runes,
      this.shownRunes,
      this.casting,
      this.foot,
    ];
    return this.frame;
  };

  override onLoad(): void {
    super.onLoad();
    const { SKILL_CHANGE_UP, SKILL_OCCUR_CHANGE, ITEM_CHANGE } = EventType;
    drawnBy(this, () => this.draw(), {
      on: [SKILL_CHANGE_UP, SKILL_OCCUR_CHANGE, ITEM_CHANGE],
      attributes: [...RELEVANT_ATTRIBUTES, NET_ATT.net_jiSu],
    });
  }

  override refresh(which?: SkillInfoParams): void {
    this.which = which;
    if (which) this.draw();
    else this.close();
  }

  private draw(): void {
    const { roleSkillModel: skill, onlyshow, funWenData } = this.which!;
    const { id, lv, model } = skill;
    // A skill at level 0 gets the row of level 1 here. `null` becomes `undefined`, so that `next`
    // can be passed on as an optional argument.
    const next = SkillManager.getSkillCfgByLvId(id, lv + 1) ?? undefined;
    // All three conditions must hold before runes, casting and upgrade can be used. A skill that
    // isn't learned, or one with `onlyshow`, is only displayed.
    const isManaged = lv > 0 && !!skill.btnShow && !onlyshow;
    this.frame.title = model.name;
    // The presence of the list decides, not its length: `[]` still means another player's skill.
    const isOwn = !funWenData;
    // The player's own runes are taken only when no list was given. If another player's list has
    // no rune for this skill, the result stays empty.
    const runes = funWenData?.filter(({ skillId }) => Number(skillId) === id) ?? activeRunesOf(id);
    // `undefined` makes `init` fall back to its default picture, the one for the player's own
    // skill.
    this.icon.init(skill, isOwn ? undefined : skillPictureWith(skill, runes));
    // `ownDescription` also takes the row to compare with and a function that marks changes;
    // `plainDescription` uses only its first argument. Below, `String` as the marker leaves the
    // text of the next level uncoloured.
    const tell = isOwn ? ownDescription : plainDescription;
    this.facts.replaceChildren(<SkillFacts row={model} isOwn={isOwn} />);
    this.lines.replaceChildren(
      <StepLines
        level={lv}
        most={highestLevelOf(id, lv)}
        now={lv ? tell(model, next) : undefined}
        next={next && tell(next, model, String)}
      />,
    );
    const why = isOwn ? whyNotUsable(skill) : '';
    this.obstacle.visible = !!why;
    this.noStudy.text = why;
    // Only one of the two rune parts is filled: `runes` gets the id of a managed skill and
    // otherwise 0, while `shownRunes` gets content only for a skill that isn't managed.
    this.runes.skillId = isManaged ? id : 0;
    this.shownRunes.visible = !isManaged && runes.length > 0;
    this.shownRunes.replaceChildren(!isManaged && <ShownRunes runes={runes} />);
    this.casting.visible = isManaged;
    if (isManaged) this.casting.show(skill);
    // At the highest level there is no next row, so the price and the button disappear.
    this.foot.visible = isManaged && !!next;
    if (this.foot.visible) this.showStep(skill);
  }

  /**
   * Price and required character level come from the row of the current level, not the next. In
   * the test table, the step from level 1 to 2 reads `roleLv` 5 and `upMoney` 100 from row 1.
   */
  private showStep({ id, model }: LearnedSkill): void {
    const isLow = !hasCharacterLevelFor(model);
    this.foot.step = {
      goal: 'Next level',
      costs: skillUpgradePrices(model),
      lacks: isLow ? `Needs Lv ${model.roleLv}` : '',
      refusal: isLow ? LanguageConst.skill_tips_5 : '',
    };
    RedPointManager.showOrHideRed(this.foot.button, canRaiseSkill(id));
  }

  /**
   * The callback only plays the flash. The new level has to arrive separately; in the tests,
   * message `S2C_181` brings it.
   */
  private onUpgradeBtnClick(): void {
    const { id } = this.which!.roleSkillModel;
    sendRequest(this.foot.button, MsgId.C2S_182, { str: `${id}` }, () => this.flash.play());
  }
}

/**
 * Climbs until a level has no row, so the levels in the table must have no gaps. With rows 0 to 2
 * and `from` 1, it finds 2, misses 3 and returns 2. Without a next row it returns `from`.
 */
function highestLevelOf(id: number, from: number): number {
  let lv = from;
  while (SkillManager.getSkillCfgByLvId(id, lv + 1)) lv++;
  return lv;
}
