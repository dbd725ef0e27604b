/*
 * Lists the parts of a collection tab as banners and, on the first tab, the total bonuses.
 * `refresh` stores the parameters, draws the banners and asks the server for the totals; the reply
 * comes later as a message and fills the two lists. Changes to cards or rewards redraw just the
 * banners, from the stored parameters.
 */
import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { BaseView } from '../../ui/dialogs/base-view';
import { Column, Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Heading } from '../../ui/kit/panel';
import { Bonuses } from '../../ui/kit/showcase/bonuses';
import { textColor } from '../../ui/kit/theme';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { Banner } from './banner';
import type { CangPinView } from './cang-pin-view';
import { collectionTabs } from './tabs';
import { totalsOf } from './totals';

interface Params {
  /** Index of the tab. */
  index: number;
  /**
   * Opens the part that belongs to a tapped banner.
   */
  parent: CangPinView;
}

/**
 * Page with the parts of the collection that belong to a tab. The first tab also shows all attributes that the
 * collection gives.
 */
export class CangPinListView extends BaseView<Params> {
  private readonly banners = make(Column, { gap: 14, grow: 1 });
  private readonly base = new Bonuses();
  private readonly advanced = new Bonuses();
  private readonly totals = (
    <Column gap={4} style={{ flexShrink: 0 }}>
      <Heading text="Attribute" />
      {this.base}
      <Heading text="Affix" />
      {this.advanced}
    </Column>
  );
  private params?: Params;

  view = () => {
    this.style = { flexGrow: 1, flexDirection: 'column', gap: 14 };
    return [
      this.banners,
      this.totals,
      <Row gap={10} justify="center" style={{ marginTop: 'auto', height: 40 }}>
        <Icon icon="info" size={30} />
        <Label look="caption" color={textColor.vellum.muted} text="Collection bonuses shared across server Roles" />
      </Row>,
    ];
  };

  override onLoad(): void {
    // These events carry no tab, so `draw` takes it from `params`.
    drawnBy(this, () => this.draw(), { on: [EventType.CANGPIN_UPDATE, EventType.CANGPIN_SHOUJI_UPDATE] });
    // A reply that arrives while the page is hidden is dropped; the next `refresh` of the first
    // tab asks again.
    this.on.handleMessage(MsgId.S2C_86, ({ attrs }) => this.node.isShown && this.showTotals(attrs));
  }

  /**
   * Called without parameters, it keeps the tab shown last.
   */
  override refresh(params = this.params): void {
    this.params = params;
    this.draw();
    // Hides the totals at once on other tabs. On the first tab they show the previous values until
    // the reply comes.
    this.totals.visible = params?.index === 0;
    if (params?.index === 0) queryServer(this, MsgId.C2S_86);
  }

  private draw(): void {
    const { index = 0, parent } = this.params ?? {};
    // The index has to be one of `collectionTabs`; without parameters it is 0.
    const tab = collectionTabs[index]!;
    // The banners are built anew, so `tab.count` is asked again and the progress is current. What
    // remains of a part after `type` and `view` goes to the banner as its properties.
    this.banners.replaceChildren(
      tab.parts.map(({ type, view, ...entry }) => (
        <Banner
          name={`entry${type}`}
          {...entry}
          done={tab.count(type)}
          onTap={() => parent?.openCollectionPart(view, type)}
        />
      )),
    );
  }

  private showTotals(attrs: Parameters<typeof totalsOf>[0]): void {
    const { base, advanced } = totalsOf(attrs);
    this.base.list = base;
    this.advanced.list = advanced;
  }
}
