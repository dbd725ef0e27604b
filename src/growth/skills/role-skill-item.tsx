/*
 * Presents one skill as a row and opens the matching popup on a tap. The list hands over a skill
 * through `dataSource`, and init() then sets every changeable part again, because the same row may
 * have shown another skill before. Only the last skill and its slot are remembered, to tell a
 * newly equipped skill from a row that was given other data. A tap also marks the skill as seen.
 */
import type { LearnedSkill } from '../../combat/skills/learned-skill';
import { SkillManager } from '../../combat/skills/skill-manager';
import { COLOR_CONST, FUWEN_COLOR } from '../../core/constants/colours';
import { services } from '../../core/services';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Chip } from '../../ui/kit/chip';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { ListRow } from '../../ui/kit/list-row';
import { Seal } from '../../ui/kit/seal';
import { readableColor, textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { isRuneEnabled, type OwnRune, RUNES_FEATURE_ID, runesOf } from '../runes/runes';
import { PlaceMark } from './place-mark';
import { SkillCell } from './skill-cell';
import { hasUpgrade, isSkillNew, markSkillSeen, slotNumberOf } from './skills';

const { text, muted } = textColor.vellum;
/** Value of `isLaunch` for runes that aren't released yet. */
const RUNE_NOT_RELEASED = 1;

/** Row for a skill in the skill book. A skill on the bar shows the number of its slot. */
export class RoleSkillItem extends ListRow<LearnedSkill> {
  private readonly cell = make(SkillCell, { name: 'SkillCellClone', size: 84 });
  /**
   * The distances are measured from the lower right corner of the cell. In a cell of 84 the middle
   * of the mark is 8 from the left and upper edges, so the mark of 30 stands out by 7.
   */
  private readonly mark = make(PlaceMark, { centre: { right: 76, bottom: 76 } });
  private readonly skillName = make(Label, { name: 'skillName', look: 'toastBold', fit: true });
  private readonly skillDes = make(Label, { name: 'skillDes', look: 'small', color: muted, fit: true });
  private readonly fuwenName = make(Label, { name: 'fuwenName', look: 'small', fit: true });
  private readonly rune = (
    <Row gap={5}>
      <Icon icon="runes" size={26} />
      {this.fuwenName}
    </Row>
  );
  /** Character level at which the skill is learned. */
  private readonly from = make(Label, { look: 'small', color: textColor.vellum.disabled });
  private readonly tagX = (
    <Row name="tagX" style={{ position: 'absolute', right: 12, bottom: 14 }}>
      <Chip text="New" green />
    </Row>
  );
  /**
   * Skill and slot of the last init(), undefined before the first one.
   */
  private shown?: { id: number; place: number };
  private readonly img_red = make(Seal, { name: 'img_red', visible: false });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 112, gap: 20, paddingLeft: 14, paddingRight: 12 };
    this.cell.children = this.mark;
    this.append([
      this.cell,
      <Column gap={9} grow={1}>
        {[this.skillName, this.skillDes, this.rune, this.from]}
      </Column>,
      this.tagX,
      this.img_red,
    ]);
    this.onTap = () => this.onClick();
  }

  /**
   * A row without data is only hidden; its old contents stay until the next skill arrives.
   */
  protected override updateByDataSource(): void {
    this.visible = !!this.dataSource;
    if (this.dataSource) this.init(this.dataSource);
  }

  init(skill: LearnedSkill): void {
    const { id, lv, model } = skill;
    this.name = `skill_${id}`;
    this.cell.init(skill);
    this.showSlotNumber(id, slotNumberOf(skill));
    this.skillName.text = model.name;
    // Level 0 means that the skill isn't learned yet, so its name is muted.
    this.skillName.color = lv ? text : muted;
    this.skillDes.text = model.skillPosition ?? '';
    // The racial ability has no such level.
    this.from.visible = !lv && !model.ascription && !!model.roleLv;
    this.from.text = `From Lv ${model.roleLv}`;
    this.tagX.visible = isSkillNew(skill);
    // While the runes feature is closed an empty list is passed, which hides the rune line
    // altogether.
    this.showRune(services.isOpenById(RUNES_FEATURE_ID) ? runesOf(id) : [], SkillManager.checkSKillIsUnlock(skill));
    this.img_red.visible = hasUpgrade(skill);
  }

  private showSlotNumber(id: number, place: number): void {
    // The previous values are taken out before they are overwritten. The animation plays only if
    // the same skill had no slot before: skill 7 going from 0 to 3 plays it, while a move from 3
    // to 5, a row reused for another skill, or the first display doesn't.
    const { shown, mark } = this;
    this.shown = { id, place };
    mark.slotNumber = place;
    if (place && shown?.id === id && !shown.place) mark.playAppear();
  }

  /** Shows the enabled rune, or that the skill has space for one. */
  private showRune(runes: readonly OwnRune[], isLearned: boolean): void {
    // An enabled rune is shown by name. Otherwise "Empty" appears only for a learned skill with at
    // least one released rune, so a skill whose runes are all unreleased shows no line.
    const row = runes.find(isRuneEnabled)?.row;
    const isFree = !row && isLearned && runes.some((rune) => rune.row.isLaunch !== RUNE_NOT_RELEASED);
    this.rune.visible = !!row || isFree;
    this.fuwenName.text = row?.name ?? 'Empty';
    // Without a rune the colour of quality 0 is looked up, and grey is used if there is no entry
    // for the quality.
    this.fuwenName.color = readableColor('vellum', FUWEN_COLOR[row?.quality ?? 0] ?? COLOR_CONST.GRAY);
  }

  private onClick(): void {
    const skill = this.dataSource;
    if (!skill) return;
    // Hidden at once, without waiting for a redraw; the next init() decides again through
    // isSkillNew().
    this.tagX.visible = false;
    markSkillSeen(skill);
    const { zhongzuId, skillSwitch, realId } = skill.model;
    // The race is tested first, so a racial skill opens its own popup even if `skillSwitch` is set
    // too.
    if (zhongzuId) {
      LayerManager.showDlgById(DialogName.RaceSkillDlg, realId);
    } else if (skillSwitch) {
      MsgManager.showText(LanguageConst.skillEnableTip);
    } else {
      // This changes the skill object itself, not a copy, and the popup receives that same object.
      skill.btnShow = true;
      LayerManager.showDlgById(DialogName.SkillInfoDlgUI, { roleSkillModel: skill, onlyshow: false });
    }
  }
}
