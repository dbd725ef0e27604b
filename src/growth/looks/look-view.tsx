import { EventType } from '../../core/events/event-type';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Child, Component } from '../../engine/component';
import { make } from '../../engine/make';
import { priceOf, stepText, tellShort } from '../../items/widgets/prices';
import { ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { CostLine } from '../../ui/kit/cost';
import { EdgeButton } from '../../ui/kit/edge-button';
import { Label } from '../../ui/kit/label';
import type { Exhibit, Fact } from '../../ui/kit/showcase/exhibit';
import type { Details } from '../../ui/kit/showcase/exhibition';
import { Showcase } from '../../ui/kit/showcase/showcase';
import { TitleCell } from '../../ui/kit/showcase/title-cell';
import { textColor } from '../../ui/kit/theme';
import { PopManager } from '../../ui/popups/pop-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { bonusesOf, exhibitOf, lastsFor } from './exhibits';
import { isOwned, type LookRow, powerOf, WaiGuanStatus, WaiGuanType } from './look-rules';
import { kinds } from './look-tables';
import { type Look, WaiGuanManager } from './wai-guan-manager';
import '../icons';

/** What the three lists call their steps. */
const words = {
  [WaiGuanType.TouXiang]: { raise: 'Upgrade', next: 'Next level', most: 'Highest level' },
  [WaiGuanType.ChengHao]: { raise: 'Upgrade', next: 'Next level', most: 'Highest level' },
  [WaiGuanType.Skin]: { raise: 'Add Star', next: 'Next star', most: 'All stars' },
} as const;

type Price = ReturnType<typeof priceOf>;

interface Known {
  row: Readonly<LookRow>;
  look: Look;
}

const Note = ({ text }: { text: string }) => (
  <Row justify="center" style={{ height: 56 }}>
    <Label color={textColor.vellum.muted} text={text} />
  </Row>
);

/** Milliseconds in which nobody means the buttons that have just come. */
const CALM = 600;

type Request = typeof MsgId.C2S_521 | typeof MsgId.C2S_522 | typeof MsgId.C2S_523 | typeof MsgId.C2S_525;

/** Avatars, titles or outfits: one of them on the stage, and what can be done with it. */
export class LookView extends BaseView {
  /** The page puts its tabs here, and its own button into the corner. */
  readonly header = make(Column, {});
  readonly corner = make(Column, {});
  private readonly showcase: Showcase;
  private readonly looks = new Map<Exhibit, Known>();
  /** The ids as they stood when the list was opened: nothing runs away from a finger. */
  private order: readonly string[] = [];
  private chosen = '';
  /** What can be done with it. */
  private offer = '';
  private calmUntil = 0;

  constructor(private readonly type: WaiGuanType) {
    super();
    this.showcase = type === WaiGuanType.ChengHao ? new Showcase({ cell: TitleCell, columns: 3 }) : new Showcase();
    this.showcase.header = this.header;
    this.showcase.makeDetails = (exhibit) => this.describe(this.looks.get(exhibit)!);
    this.showcase.stage.right = this.corner;
    if (type !== WaiGuanType.Skin) return;
    this.showcase.stage.left = <EdgeButton icon="finest" text="All stars" onTap={() => this.preview()} />;
  }

  view = () => this.showcase;

  override onLoad(): void {
    const redraw = drawnBy(this, () => this.draw(), { on: [EventType.ITEM_CHANGE] });
    // At once: a price that has just been paid must not be there for another tap.
    this.on.addEvent(EventType.WAIGUAN_DATA_CHANGE, (type) => {
      if (type === this.type && this.node.isShown) this.draw();
      else redraw();
    });
    this.schedule(() => this.tick(), 1);
  }

  /** Begins with what he wears. */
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

  private describe(known: Known): Details {
    const { row, look } = known;
    const { step, most } = kinds[this.type]!;
    const canRise = isOwned(look.status) && look.lv < most(row);
    const [id, count] = (canRise ? step(row.id, look.lv)?.ConsMate[0] : row.itemid) ?? [];
    const price = id ? priceOf(id, Number(count)) : undefined;
    this.chosen = row.id;
    this.settle(`${look.status} ${canRise}`);
    return {
      bonuses: bonusesOf(this.type, row, look.lv, canRise ? look.lv + 1 : undefined),
      facts: this.factsOf(known),
      line: this.makeLine(known, canRise, price),
      buttons: isOwned(look.status) ? this.makeSteps(known, canRise, price) : this.makeUnlock(row, price),
    };
  }

  private factsOf({ row, look }: Known): Fact[] {
    const power = row.magics.length ? powerOf(row, kinds[this.type]!.rate(row.id, look.lv)) : 0;
    const facts: Fact[] = [{ icon: 'time', text: lastsFor(row, look) }];
    return power ? [...facts, { icon: 'power', text: `Power +${power.toLocaleString('en')}` }] : facts;
  }

  private makeLine({ row, look }: Known, canRise: boolean, price?: Price): Component | undefined {
    const { next, most } = words[this.type];
    if (isOwned(look.status) && !canRise) return <Note text={kinds[this.type]!.most(row) ? most : 'Always yours'} />;
    if (!isOwned(look.status) && row.unlock !== 1) return <Note text="Can’t be unlocked here" />;
    return price && <CostLine text={stepText(canRise ? next : 'Unlock', [price])} costs={[price]} />;
  }

  /** The one that is most wanted is on the right. */
  private makeSteps({ row, look: { status } }: Known, canRise: boolean, price?: Price): readonly Child[] {
    const isWorn = status === WaiGuanStatus.Using;
    const raise = canRise && price && (
      <Button
        name="btn2"
        text={words[this.type].raise}
        look={isWorn ? 'primary' : 'secondary'}
        grow={isWorn ? 1.4 : 1}
        active={price.have >= price.need}
        onTap={(button) => this.send(button, MsgId.C2S_525)}
        onRefuse={() => tellShort(price)}
      />
    );
    if (!isWorn) {
      const use = (button: Button) => this.send(button, MsgId.C2S_522);
      return [raise, <Button name="btn1" text="Use" look="primary" grow={1.4} onTap={use} />];
    }
    const takeOff = (button: Button) => this.send(button, MsgId.C2S_523);
    // Who is himself has nothing to take off.
    const off = row.unlock ? { text: 'Take Off', onTap: takeOff } : { text: 'Using', active: false };
    return [<Button name="btn1" grow={1} {...off} />, raise];
  }

  private makeUnlock({ unlock: way }: Known['row'], price?: Price): readonly Child[] {
    if (!price) return [];
    const unlock = (button: Button) => this.send(button, MsgId.C2S_521);
    const find = () => PopManager.showItemNotEnoughTip(price.id);
    const ways = <Button name="btnWays" text="Where to Find" look="primary" grow={1.4} onTap={find} />;
    if (way !== 1) return [ways];
    if (price.have >= price.need)
      return [<Button name="btnUnlock" text="Unlock" look="primary" grow={1} onTap={unlock} />];
    return [<Button name="btnUnlock" text="Unlock" active={false} onRefuse={() => tellShort(price)} grow={1} />, ways];
  }

  /** Other buttons have come under the finger: taps that were meant for those before them don't count. */
  private settle(offer: string): void {
    const now = `${this.chosen} ${offer}`;
    const isSame = this.offer.startsWith(`${this.chosen} `);
    if (isSame && now !== this.offer) this.calmUntil = SvrTimeUtils.clientTime + CALM;
    this.offer = now;
  }

  private send(button: Button, request: Request): void {
    if (SvrTimeUtils.clientTime < this.calmUntil) this.calmUntil = SvrTimeUtils.clientTime + CALM;
    else ask(button, request, { intValue: this.type, strValue: this.chosen });
  }

  /** His own clothes have no stars: then the first outfit that has some. */
  private preview(): void {
    const { most } = kinds[this.type]!;
    const rows = [...this.looks.values()].map(({ row }) => row);
    const row = rows.find(({ id }) => id === this.chosen);
    LayerManager.showDlgById(DialogName.MaxLvDlg, (row && most(row) ? row : rows.find(most))?.id);
  }

  /** Time runs out. */
  private tick(): void {
    const known = [...this.looks.values()].find(({ row }) => row.id === this.chosen);
    if (known?.look.endTime && this.node.isShown) this.showcase.stage.plaque.facts = this.factsOf(known);
  }
}
