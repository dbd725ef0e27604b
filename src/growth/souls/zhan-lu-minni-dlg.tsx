/*
 * Shows one war soul and sends the requests to raise or reset it. `refresh` stores the index of
 * the soul and draws; switching the tab or one of the `soulTriggers` draws again. `draw` reads the
 * soul afresh from `ZhanLuManager` each time, and the selected tab decides whether the level table
 * or the star table supplies the growths, the price and the request. The requests change nothing
 * here themselves, so new values appear only with a later draw.
 */
import { make } from '../../engine/make';
import { PaidStep } from '../../items/widgets/paid-step';
import { pricesOfAmounts } from '../../items/widgets/prices';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { GrowthTable } from '../../ui/kit/growth-table';
import { Label } from '../../ui/kit/label';
import { Medallion } from '../../ui/kit/medallion';
import { Stars } from '../../ui/kit/stars';
import { textColor } from '../../ui/kit/theme';
import { PopManager } from '../../ui/popups/pop-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { Tab } from '../../ui/widgets/tab';
import { priceOfStep, stepAttributes } from '../steps';
import { growthsBetween } from '../widgets/growths';
import { missingLevelText } from '../widgets/missing-level-text';
import { soulIcons } from './icons';
import { tierQuality } from './soul-names';
import { soulStepKey } from './soul-rules';
import { soulLevelTable, soulStarTable, soulTable } from './soul-tables';
import { type Soul, soulTriggers, ZhanLuManager } from './zhan-lu-manager';

const RESPEC_QUESTION = 'Reset this soul? You get back all <color=#2eef15>items</color> spent on it, but no Gold.';

/** Popup about a war soul, with its next level or its next star. The parameter is the index of the soul. */
export class ZhanLuMinniDlg extends BaseDialog<number> {
  override kind = 'popup' as const;
  override closesOutside = true;
  /**
   * Index into both `getZhanHunData()` and `soulIcons`, so the two must keep the same order.
   */
  private place = 0;
  /** Soul at the last redraw. */
  private soulBefore?: Soul;
  private readonly medal = make(Medallion, { size: 112 });
  private readonly txtName = make(Label, { look: 'heading', fit: true });
  private readonly txtLevel = make(Label, { color: textColor.vellum.muted });
  private readonly txtQuality = make(Label, { look: 'heavy' });
  private readonly stars = new Stars();
  private readonly tab = make(Tab, { name: 'soulTabs', look: 'inner', tabs: ['Level', 'Stars'] });
  private readonly table = new GrowthTable();
  private readonly btnRespec = make(Button, {
    name: 'btnRespec',
    text: 'Respec',
    grow: 1,
    onTap: () => this.confirmRespec(),
  });
  private readonly foot = make(PaidStep, {
    beside: this.btnRespec,
    onStep: () => this.requestUpgrade(),
  });

  view = () => (
    <Popup
      title="War Soul"
      onClose={this.onClickCloseBtn}
      pageStyle={{ alignItems: 'stretch', gap: 16, paddingHorizontal: 20 }}
    >
      <Row gap={20} style={{ paddingLeft: 8 }}>
        {this.medal}
        <Column gap={6} grow={1}>
          {this.txtName}
          <Row gap={20}>{[this.txtLevel, this.txtQuality]}</Row>
          {this.stars}
        </Column>
      </Row>
      {[this.tab, this.table, this.foot]}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    this.tab.bindSelectHandler(() => this.draw());
    drawnBy(this, () => this.draw(), soulTriggers);
  }

  override refresh(place = this.place): void {
    this.place = place;
    // Without this, going from a soul at level 3 to one at level 10 would look like a gain and
    // highlight the table.
    this.soulBefore = undefined;
    // Selecting silently avoids a second draw, since `draw` follows at once.
    this.tab.selectIndexWithoutNotify(0);
    this.draw();
  }

  private get soul(): Soul | undefined {
    return ZhanLuManager.getInstance().getZhanHunData()[this.place];
  }

  private get isStarTab(): boolean {
    return this.tab.selectIndex === 1;
  }

  private draw(): void {
    const { soul, isStarTab, table, foot } = this;
    // An index without a soul leaves the popup as it was last drawn.
    if (!soul) return;
    const { id, lv, zhanHunStar } = soul;
    this.medal.icon = soulIcons[this.place]!;
    this.txtName.text = soulTable.get(id)?.name ?? '';
    this.txtLevel.text = `Lv: ${lv}`;
    // Tiers count from 0 and stars from 1: 3 stars give tier 2, while 0 and 1 star both give tier
    // 0.
    const quality = tierQuality(Math.max(0, zhanHunStar - 1));
    this.txtQuality.text = `Quality: ${quality.text}`;
    this.txtQuality.color = quality.color;
    this.stars.count = zhanHunStar;
    const [rows, step] = isStarTab ? [soulStarTable, zhanHunStar] : [soulLevelTable, lv];
    // At level 7 this looks up the row for 8. After the last step there is no row, and `next`
    // being undefined also empties the second heading, the costs and the missing level below.
    const next = rows.get(soulStepKey(id, step + 1));
    const word = isStarTab ? 'Star' : 'Lv';
    table.heads = {
      name: isStarTab ? 'Affix' : 'Attribute',
      now: `${word} ${step}`,
      next: next && `${word} ${step + 1}`,
    };
    // Rows hold totals, not increments, so both steps are passed for comparison. A step without a
    // row, as may be the case at 0, counts as having no attributes.
    table.growths = growthsBetween(stepAttributes(rows.get(soulStepKey(id, step))), next && stepAttributes(next), {
      sign: '+',
      kind: isStarTab ? 'affix' : undefined,
    });
    foot.text = isStarTab ? 'Upstar' : 'Upgrade';
    foot.button.name = isStarTab ? 'btnUpstar' : 'btnUpgrade';
    foot.step = {
      goal: isStarTab ? 'Next star' : 'Next level',
      costs: next && pricesOfAmounts(priceOfStep(next)),
      lacks: next && missingLevelText(next.playerLv),
    };
    // At level 0 with 0 stars there is nothing to give back.
    this.btnRespec.visible = lv > 0 || zhanHunStar > 0;
    // The old soul must be read before it is overwritten. `soulBefore` is a reference, not a copy,
    // so a gain shows only if an update brings a new object. Switching tabs compares the same soul
    // with itself and highlights nothing.
    const { soulBefore: before } = this;
    this.soulBefore = soul;
    if (before && (lv > before.lv || zhanHunStar > before.zhanHunStar)) table.highlightGains();
  }

  private requestUpgrade(): void {
    const { soul, isStarTab } = this;
    if (soul) sendRequest(this.foot.button, isStarTab ? MsgId.C2S_1264 : MsgId.C2S_1263, { str: soul.id });
  }

  private confirmRespec(): void {
    const { soul } = this;
    // The question keeps the soul it was asked about, so confirming resets that one even if
    // `place` has changed meanwhile.
    if (soul) PopManager.showPop(RESPEC_QUESTION, () => sendRequest(this.btnRespec, MsgId.C2S_1267, { str: soul.id }));
  }
}
