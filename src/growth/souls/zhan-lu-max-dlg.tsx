/*
 * Shows the badge's level, tier and attributes beside those of the next level, and lets the player
 * pay for that level. The button only sends a request. The new level comes back through
 * ZhanLuManager, whose events trigger a redraw, and the redraw notices the increase by comparing
 * it with the level drawn before.
 */
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { PaidStep } from '../../items/widgets/paid-step';
import { pricesOfAmounts } from '../../items/widgets/prices';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Popup } from '../../ui/kit/frame';
import { GrowthTable } from '../../ui/kit/growth-table';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { priceOfStep, stepAttributes } from '../steps';
import { growthsBetween } from '../widgets/growths';
import { missingLevelText } from '../widgets/missing-level-text';
import { badgeName, badgePicture, tierQuality } from './soul-names';
import { badgeTable } from './soul-tables';
import { soulTriggers, ZhanLuManager } from './zhan-lu-manager';

const { good, bad, muted } = textColor.vellum;

/** Popup about the badge. Its next level needs a certain average level of the war souls. */
export class ZhanLuMaxDlg extends BaseDialog {
  override kind = 'popup' as const;
  override closesOutside = true;
  private levelBefore?: number;
  private readonly picture = make(Image, { style: { width: 132, height: 132 } });
  private readonly txtLevel = make(Label, { color: muted });
  private readonly txtQuality = make(Label, { look: 'heavy' });
  private readonly txtAverage = make(Label, { look: 'heavy' });
  private readonly average = (
    <Row justify="space-between" style={{ height: 40, paddingHorizontal: 20 }}>
      <Label color={muted} text="Average Lv Require:" />
      {this.txtAverage}
    </Row>
  );
  private readonly table = new GrowthTable();
  private readonly foot = make(PaidStep, {
    text: 'Upgrade',
    // The request has no contents, and nothing is raised locally. this.foot is read only on a tap,
    // when the field has long been set.
    onStep: () => sendRequest(this.foot.button, MsgId.C2S_1262, {}),
  });

  view = () => (
    <Popup
      title="Badge"
      onClose={this.onClickCloseBtn}
      pageStyle={{ alignItems: 'stretch', gap: 16, paddingHorizontal: 20 }}
    >
      <Row gap={20} style={{ paddingLeft: 8 }}>
        {this.picture}
        <Column gap={6} grow={1}>
          <Label look="heading" text={badgeName()} fit />
          {[this.txtLevel, this.txtQuality]}
        </Column>
      </Row>
      {[this.table, this.average, this.foot]}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    this.foot.button.name = 'btnUpgrade';
    // Besides the level, the triggers cover items, money and the player's level, on which costs
    // and refusals depend.
    drawnBy(this, () => this.draw(), soulTriggers);
  }

  /**
   * Forgets the level drawn before, so that a level gained since then isn't highlighted as if it
   * had just been bought.
   */
  override refresh(): void {
    this.levelBefore = undefined;
    this.draw();
  }

  private draw(): void {
    const manager = ZhanLuManager.getInstance();
    const { wuHunLv: lv } = manager.getZhanWuHunData();
    const tier = manager.getIntervalValueWh(lv);
    // Undefined at the highest level. The parts below that concern a next level depend on this.
    const next = badgeTable.get(lv + 1);
    this.picture.src = badgePicture(tier);
    this.txtLevel.text = `Lv: ${lv}`;
    Object.assign(this.txtQuality, tierQuality(tier));
    this.table.heads = { name: 'Attribute', now: `Lv ${lv}`, next: next && `Lv ${lv + 1}` };
    // Without a next row the second list is undefined, and the table gets only the current
    // attributes.
    this.table.growths = growthsBetween(stepAttributes(badgeTable.get(lv)), next && stepAttributes(next), {
      sign: '+',
    });
    this.average.visible = !!next;
    this.foot.button.visible = !!next;
    if (next) {
      const { average, playerLv } = next;
      // An equal average is enough, as in the manager's canRaiseBadge(). The average is rounded
      // down: eight souls with 159 levels in total count as Lv 19, which is too weak for a
      // required 20.
      const isWeak = average > manager.averageSoulLevel;
      this.txtAverage.text = `Lv ${average} · your war souls: Lv ${manager.averageSoulLevel}`;
      this.txtAverage.color = isWeak ? bad : good;
      this.foot.step = {
        goal: 'Next level',
        costs: pricesOfAmounts(priceOfStep(next)),
        lacks: missingLevelText(playerLv),
        refusal: isWeak ? `Your war souls need an average of Lv ${average}` : '',
      };
    } else this.foot.disableStep('Max Lv');
    // Redraws for money or items leave the level as it was, so they highlight nothing. The first
    // draw after refresh() has no level to compare with.
    if (this.levelBefore !== undefined && lv > this.levelBefore) this.table.highlightGains();
    // Must come after the comparison, which would otherwise never find an increase.
    this.levelBefore = lv;
  }
}
