import { EventType } from '../../core/events/event-type';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Child, Component } from '../../engine/component';
import { make } from '../../engine/make';
import { missingOrGoalText, priceOf, tellShort } from '../../items/widgets/prices';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { CostLine } from '../../ui/kit/cost';
import { EdgeButton } from '../../ui/kit/edge-button';
import { Label } from '../../ui/kit/label';
import type { Exhibit, Fact } from '../../ui/kit/showcase/exhibit';
import type { ExhibitDetails } from '../../ui/kit/showcase/exhibition';
import { Showcase } from '../../ui/kit/showcase/showcase';
import { TitleCell } from '../../ui/kit/showcase/title-cell';
import { textColor } from '../../ui/kit/theme';
import { PopManager } from '../../ui/popups/pop-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { bonusesOf, durationText, exhibitOf } from './exhibits';
import { isLookOwned, type LookRow, lookPower, WaiGuanStatus, WaiGuanType } from './look-rules';
import { lookKinds } from './look-tables';
import { type Look, WaiGuanManager } from './wai-guan-manager';
import '../icons';

/** Texts about the steps of avatars, titles and outfits. */
const stepTexts = {
  [WaiGuanType.TouXiang]: { raise: 'Upgrade', next: 'Next level', most: 'Highest level' },
  [WaiGuanType.ChengHao]: { raise: 'Upgrade', next: 'Next level', most: 'Highest level' },
  [WaiGuanType.Skin]: { raise: 'Add Star', next: 'Next star', most: 'All stars' },
} as const;

type Price = ReturnType<typeof priceOf>;

interface KnownLook {
  row: Readonly<LookRow>;
  look: Look;
}

const GreyNote = ({ text }: { text: string }) => (
  <Row justify="center" style={{ height: 56 }}>
    <Label color={textColor.vellum.muted} text={text} />
  </Row>
);

/** Milliseconds for which taps are ignored after other buttons have appeared: they were meant for the previous ones. */
const IGNORE_TAPS_MS = 600;

type LookRequestId = typeof MsgId.C2S_521 | typeof MsgId.C2S_522 | typeof MsgId.C2S_523 | typeof MsgId.C2S_525;

/**
 * Page with avatars, titles or outfits: the chosen one stands on the stage, with buttons for what the player can do
 * with it.
 */
export class LookView extends BaseView {
  /** Space for the tabs of the surrounding page. */
  readonly header = make(Column, {});
  /** Corner of the stage, for a button of the surrounding page. */
  readonly corner = make(Column, {});
  private readonly showcase: Showcase;
  private readonly looks = new Map<Exhibit, KnownLook>();
  /** Ids in the order in which the list was opened, so that nothing moves away from the player's finger. */
  private order: readonly string[] = [];
  private chosen = '';
  /** Id and state of the chosen look. It tells whether other buttons have appeared. */
  private shownState = '';
  private ignoreTapsUntil = 0;

  constructor(private readonly type: WaiGuanType) {
    super();
    this.showcase = type === WaiGuanType.ChengHao ? new Showcase({ cell: TitleCell, columns: 3 }) : new Showcase();
    this.showcase.header = this.header;
    this.showcase.makeDetails = (exhibit) => this.detailsFor(this.looks.get(exhibit)!);
    this.showcase.stage.right = this.corner;
    if (type !== WaiGuanType.Skin) return;
    this.showcase.stage.left = <EdgeButton icon="finest" text="Max stars" onTap={() => this.openPreview()} />;
  }

  view = () => this.showcase;

  override onLoad(): void {
    const redraw = drawnBy(this, () => this.draw(), { on: [EventType.ITEM_CHANGE] });
    // Redraws at once, so that the player can't tap a price that was just paid.
    this.on.addEvent(EventType.WAIGUAN_DATA_CHANGE, (type) => {
      if (type === this.type && this.node.isShown) this.draw();
      else redraw();
    });
    this.schedule(() => this.updateTimeLeft(), 1);
  }

  /** Begins with the look that the player wears. */
  override refresh(): void {
    this.chosen = '';
    this.order = [];
    this.draw();
  }

  private draw(): void {
    const looks = new Map(
      WaiGuanManager.getInstance()
        .getWaiGuanInfoByType(this.type)
        ?.map((look) => [look.id, look]),
    );
    const placeOf = ({ id }: { id: string }) => this.order.indexOf(id) + 1 || this.order.length + 1;
    const rows = WaiGuanManager.getShowCfgByType(this.type).sort((one, other) => placeOf(one) - placeOf(other));
    this.order = rows.map(({ id }) => id);
    this.looks.clear();
    for (const row of rows) {
      const look = looks.get(row.id)!;
      this.looks.set(exhibitOf(this.type, row, look), { row, look });
    }
    this.showcase.setData([...this.looks.keys()], Math.max(0, this.order.indexOf(this.chosen)));
  }

  private detailsFor(known: KnownLook): ExhibitDetails {
    const { row, look } = known;
    const { step, maxLevelOf } = lookKinds[this.type]!;
    const canRise = isLookOwned(look.status) && look.lv < maxLevelOf(row);
    const [id, count] = (canRise ? step(row.id, look.lv)?.ConsMate[0] : row.itemid) ?? [];
    const price = id ? priceOf(id, Number(count)) : undefined;
    this.chosen = row.id;
    this.ignoreMistakenTaps(`${look.status} ${canRise}`);
    return {
      bonuses: bonusesOf(this.type, row, look.lv, canRise ? look.lv + 1 : undefined),
      facts: this.factsOf(known),
      line: this.makeCostLine(known, canRise, price),
      buttons: isLookOwned(look.status)
        ? this.makeStepButtons(known, canRise, price)
        : this.makeUnlockButtons(row, price),
    };
  }

  private factsOf({ row, look }: KnownLook): Fact[] {
    const power = row.magics.length ? lookPower(row, lookKinds[this.type]!.rate(row.id, look.lv)) : 0;
    const facts: Fact[] = [{ icon: 'time', text: durationText(row, look) }];
    return power ? [...facts, { icon: 'power', text: `Power +${power.toLocaleString('en')}` }] : facts;
  }

  private makeCostLine({ row, look }: KnownLook, canRise: boolean, price?: Price): Component | undefined {
    const { next, most } = stepTexts[this.type];
    if (isLookOwned(look.status) && !canRise)
      return <GreyNote text={lookKinds[this.type]!.maxLevelOf(row) ? most : 'Always yours'} />;
    if (!isLookOwned(look.status) && row.unlock !== 1) return <GreyNote text="Can’t be unlocked here" />;
    return price && <CostLine text={missingOrGoalText(canRise ? next : 'Unlock', [price])} costs={[price]} />;
  }

  /** Buttons for a look that the player has. The one that he most likely wants is on the right. */
  private makeStepButtons({ row, look: { status } }: KnownLook, canRise: boolean, price?: Price): readonly Child[] {
    const isWorn = status === WaiGuanStatus.Using;
    const raise = canRise && price && (
      <Button
        name="btn2"
        text={stepTexts[this.type].raise}
        look={isWorn ? 'primary' : 'secondary'}
        grow={isWorn ? 1.4 : 1}
        active={price.have >= price.need}
        onTap={(button) => this.sendLookRequest(button, MsgId.C2S_525)}
        onRefuse={() => tellShort(price)}
      />
    );
    if (!isWorn) {
      const use = (button: Button) => this.sendLookRequest(button, MsgId.C2S_522);
      return [raise, <Button name="btn1" text="Use" look="primary" grow={1.4} onTap={use} />];
    }
    const takeOff = (button: Button) => this.sendLookRequest(button, MsgId.C2S_523);
    // The default look can't be taken off.
    const off = row.unlock ? { text: 'Take Off', onTap: takeOff } : { text: 'Using', active: false };
    return [<Button name="btn1" grow={1} {...off} />, raise];
  }

  private makeUnlockButtons({ unlock: way }: KnownLook['row'], price?: Price): readonly Child[] {
    if (!price) return [];
    const unlock = (button: Button) => this.sendLookRequest(button, MsgId.C2S_521);
    const find = () => PopManager.showItemNotEnoughTip(price.id);
    const ways = <Button name="btnWays" text="Where to Find" look="primary" grow={1.4} onTap={find} />;
    if (way !== 1) return [ways];
    if (price.have >= price.need)
      return [<Button name="btnUnlock" text="Unlock" look="primary" grow={1} onTap={unlock} />];
    return [<Button name="btnUnlock" text="Unlock" active={false} onRefuse={() => tellShort(price)} grow={1} />, ways];
  }

  /** Ignores taps for a moment if other buttons have appeared for the same look. */
  private ignoreMistakenTaps(offer: string): void {
    const now = `${this.chosen} ${offer}`;
    const isSame = this.shownState.startsWith(`${this.chosen} `);
    if (isSame && now !== this.shownState) this.ignoreTapsUntil = SvrTimeUtils.clientTime + IGNORE_TAPS_MS;
    this.shownState = now;
  }

  private sendLookRequest(button: Button, request: LookRequestId): void {
    if (SvrTimeUtils.clientTime < this.ignoreTapsUntil) this.ignoreTapsUntil = SvrTimeUtils.clientTime + IGNORE_TAPS_MS;
    else sendRequest(button, request, { intValue: this.type, strValue: this.chosen });
  }

  /**
   * Opens the preview with all stars. The default clothes have none, so that it shows the first outfit with stars
   * instead.
   */
  private openPreview(): void {
    const { maxLevelOf } = lookKinds[this.type]!;
    const rows = [...this.looks.values()].map(({ row }) => row);
    const row = rows.find(({ id }) => id === this.chosen);
    LayerManager.showDlgById(DialogName.MaxLvDlg, (row && maxLevelOf(row) ? row : rows.find(maxLevelOf))?.id);
  }

  /** Updates the time that is left of the chosen look. */
  private updateTimeLeft(): void {
    const known = [...this.looks.values()].find(({ row }) => row.id === this.chosen);
    if (known?.look.endTime && this.node.isShown) this.showcase.stage.plaque.facts = this.factsOf(known);
  }
}
