/*
 * Shows one training step with its gains, and one of three endings by its state: a paid button for
 * the next step, a tick for a done one, the requirements for a later one. `refresh` stores the
 * step and sets what is fixed for it, such as title and picture. `draw` sets what depends on the
 * player, and runs again on the events registered in `onLoad`. A tap sends the request together
 * with a callback that closes the popup.
 */
import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { getItemName } from '../../items/model/item-rows';
import { PaidStep } from '../../items/widgets/paid-step';
import { priceOf, tellShort } from '../../items/widgets/prices';
import { MsgId } from '../../net/message-proto';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Popup } from '../../ui/kit/frame';
import { GrowthTable } from '../../ui/kit/growth-table';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Medallion } from '../../ui/kit/medallion';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';
import { drawnBy } from '../../ui/widgets/drawn-by';
import type { AttributeGain } from '../steps';
import { growthsBetween } from '../widgets/growths';
import { attributesOfStep } from './gains';
import { activateStep } from './requests';
import { ICON_SIZES, iconGrounds, pictureOf } from './step-mark';
import {
  currentTotals,
  missingRequirement,
  previousStepName,
  stepName,
  stepStateOf,
  type TrainingStep,
} from './training';

const { good, muted } = textColor.vellum;

/** Popup about a grade or a class: what it gives, and a button if it is the next step. */
export class XunlianUpDlg extends BaseDialog<TrainingStep> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private step?: TrainingStep;
  private readonly icon = make(Medallion, { name: 'icon' });
  private readonly descRich = make(RichText, { name: 'descRich', style: { flexGrow: 1, flexBasis: 0 } });
  private readonly gains = make(GrowthTable, { style: { alignSelf: 'stretch' } });
  private readonly btnActive = make(PaidStep, {
    name: 'btnActive',
    text: 'Activate',
    onStep: () => this.sendActive(),
    // Uses the step set by `refresh`; `draw` shows this button only while that step is the next
    // one.
    onShort: () => tellShort({ id: this.step!.data.cost[0] ?? '' }),
  });
  private readonly btnActivated = (
    <Row name="btnActivated" gap={10} style={{ height: 56 }}>
      <Icon icon="done" size={36} />
      <Label look="heading" color={good} text="Activated" />
    </Row>
  );
  private readonly needs = make(Label, { look: 'caption', color: muted });
  private readonly btnUnactivated = (
    <Column name="btnUnactivated" align="center" gap={12} style={{ paddingBottom: 14 }}>
      <Label look="heading" color={muted} text="Inactive" />
      {this.needs}
    </Column>
  );
  /**
   * All three endings are children from the start; `draw` makes just one of them visible, so a
   * change of state needs no new layout.
   */
  private readonly frame = make(Popup, {
    onClose: this.onClickCloseBtn,
    pageStyle: { gap: 20, padding: 24, paddingBottom: 14 },
    children: [
      <Row gap={20} style={{ alignSelf: 'stretch' }}>
        {[this.icon, this.descRich]}
      </Row>,
      this.gains,
      this.btnActive,
      this.btnActivated,
      this.btnUnactivated,
    ],
  });

  view = () => this.frame;

  override onLoad(): void {
    super.onLoad();
    // Redraws after other steps were activated: this step may be the next one by now.
    const { S2C_4, S2C_581, S2C_582 } = MsgId;
    // Calls `draw` and not `refresh`, which would forget the step when called without one.
    drawnBy(this, () => this.draw(), {
      on: [S2C_4, S2C_581, S2C_582, EventType.BONFIRE_UP, EventType.ITEM_CHANGE],
    });
  }

  /**
   * Without a step the popup keeps its last contents, and later events draw nothing.
   */
  override refresh(step?: TrainingStep): void {
    this.step = step;
    if (!step) return;
    this.frame.title = `Training: ${stepName(step)}`;
    // The icon has the same size as in the camp, so that its picture is loaded already.
    this.icon.size = ICON_SIZES[step.type];
    this.icon.ground = iconGrounds[step.type];
    this.icon.src = pictureOf(step);
    this.descRich.text = `<outline color=black width=2>${step.data.describe}</outline>`;
    this.draw();
  }

  private draw(): void {
    const { step } = this;
    if (!step) return;
    // Derived anew with each draw, because the stored step stays the same object while its state
    // moves from 'later' to 'next' to 'done'.
    const state = stepStateOf(step);
    const [id = '', count] = step.data.cost;
    this.icon.sketched = state === 'later';
    this.btnActive.visible = state === 'next';
    this.btnActivated.visible = state === 'done';
    this.btnUnactivated.visible = state === 'later';
    const lack = missingRequirement(step);
    const price = priceOf(id, Number(count));
    const short = price.have < price.need && getItemName(id);
    // Set only if a requirement is missing; a short item is then named along with it, as in "Needs
    // A and B". If just the item is short, `lacks` stays empty and the price alone tells.
    const lacks = lack && `Needs ${[lack, short].filter(Boolean).join(' and ')}`;
    if (state === 'next') this.btnActive.step = { goal: 'Cost', costs: [price], lacks };
    // Joins the step before and the missing requirement, leaving out whichever is absent. Written
    // in each state, but seen only in 'later'.
    this.needs.text = `Needs ${[previousStepName(step), lack].filter(Boolean).join(', ')}`;
    this.showGains(step, state === 'next');
  }

  /** Shows what the step gives. For the next step also the new totals. */
  private showGains({ data }: TrainingStep, isNext: boolean): void {
    const sum = currentTotals();
    this.gains.heads = { name: 'All characters', now: isNext ? 'Now' : '', next: isNext ? 'Next' : undefined };
    const gains = attributesOfStep(data);
    // Totals with the gain added `more` times: with a total of 100 and a gain of 20, `sumWith(0)`
    // gives 100 and `sumWith(1)` gives 120. An attribute without a total yet counts from 0.
    const sumWith = (more: number) => gains.map(([id, gain]): AttributeGain => [id, (sum.get(id) ?? 0) + more * gain]);
    // Steps that aren't next show their own gain, such as +20, since a comparison with the current
    // totals would mislead: a done step is already part of them, and a later one has others before
    // it.
    this.gains.growths = isNext
      ? growthsBetween(sumWith(0), sumWith(1))
      : growthsBetween(gains, undefined, { sign: '+' });
  }

  private sendActive(): void {
    activateStep(this.btnActive.button, this.step!, () => this.close());
  }
}
