/*
 * Draws one training step, a grade or a class, as a medallion with a caption. The constructor
 * fixes what depends on the type of step; `show` fills in what depends on the step itself and on
 * the player's progress, so it has to be called again when that progress changes. A tap opens the
 * step's dialog.
 */
import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils } from '../../core/content/down-load-utils';
import { getMagicNameById } from '../../core/tables/queries/attributes';
import { make } from '../../engine/make';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { swell } from '../../ui/kit/animations';
import { Column } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { Medallion } from '../../ui/kit/medallion';
import { Rate } from '../../ui/kit/rate';
import { textColor } from '../../ui/kit/theme';
import { RedPointComp } from '../../ui/red-dots/red-point-comp';
import { formatAttributeValue } from '../widgets/growths';
import { canActivateStep, GRADE_STEP, missingRequirement, stepStateOf, type TrainingStep } from './training';

const { good, muted, text } = textColor.vellum;
/** Sizes of the icons of grades and classes, by type of step. */
export const ICON_SIZES = [82, 108] as const;
/**
 * Indexed by type of step like `ICON_SIZES`, so the order must match `GRADE_STEP` = 0 and
 * `CLASS_STEP` = 1.
 */
export const iconGrounds = ['skillGuard', 'skillHoly'] as const;

const ATTRIBUTE_WIDTH = 122;

const rateLooks = { done: 'full', next: 'part', later: 'none' } as const;

export const pictureOf = ({ data }: TrainingStep): string =>
  DownLoadManager.getRemoteUrl(DownLoadUtils.getImgUrl(`xunlianying/${data.iconId}`, '.png'));

/** Icon of a grade or a class with its caption. It is coloured once the step is activated, and an outline before. */
export class StepMark extends Column {
  step?: TrainingStep;
  private readonly num = make(Rate, { right: -4 });
  private readonly dot = make(RedPointComp, { name: 'RedDot' });
  private readonly icon: Medallion;
  private readonly caption: Label;
  /** Name of the attribute that a grade gives. It is wider than the icon. */
  private readonly attribute = make(Label, {
    look: 'small',
    color: muted,
    align: 'center',
    style: { width: ATTRIBUTE_WIDTH, marginHorizontal: -20, marginTop: -8 },
  });

  constructor(type: TrainingStep['type']) {
    super();
    const isGrade = type === GRADE_STEP;
    this.align = 'center';
    this.gap = isGrade ? 11 : 9;
    // `this.step` is read at the tap, so the dialog gets the step shown last, not the one from the
    // time of building.
    this.onTap = () => LayerManager.showDlgById(DialogName.XunlianUpDlg, this.step);
    this.num.visible = isGrade;
    this.icon = make(Medallion, { size: ICON_SIZES[type], ground: iconGrounds[type], children: [this.num, this.dot] });
    this.caption = make(Label, { look: isGrade ? 'plate' : 'chip' });
    this.append([this.icon, this.caption, isGrade && this.attribute]);
  }

  /**
   * The step must have the type given to the constructor, because size, ground and labels are not
   * changed here.
   */
  show(step: TrainingStep): void {
    const state = stepStateOf(step);
    this.step = step;
    this.icon.src = pictureOf(step);
    this.dot.forcedShow(canActivateStep(step));
    if (step.type === GRADE_STEP) {
      const { lv, magicAttrs1, magicAttrsPars1 } = step.data;
      this.name = `grade${lv}`;
      this.icon.sketched = state === 'later';
      this.num.look = rateLooks[state];
      this.num.text = `${lv}`;
      // Only the first attribute of a grade is captioned; further ones would not appear here.
      this.caption.text = `+${formatAttributeValue(magicAttrs1[0] ?? '', magicAttrsPars1[0] ?? 0)}`;
      this.caption.color = state === 'done' ? good : muted;
      this.attribute.text = getMagicNameById(magicAttrs1[0] ?? '') ?? '';
    } else {
      this.name = `class${step.data.rankLv}`;
      // Unlike a grade, the next class stays an outline until its required grade is reached. If
      // class 2 needs grade 10, it is an outline at grade 9 and coloured at grade 10, even if the
      // player can't pay for it yet.
      this.icon.sketched = state === 'later' || (state === 'next' && missingRequirement(step) !== '');
      this.caption.text = step.data.name;
      this.caption.color = state === 'later' ? muted : text;
    }
  }

  swellIcon(): void {
    swell(this.icon.node);
  }
}
