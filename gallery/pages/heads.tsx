/*
 * Shows figures with their name plates on a map picture, one tab of sample figures at a time.
 * `Heads` owns the tabs and settings and makes a `Stand` for each figure; a stand fills its own
 * data bag and connects a body, a plate and a caption. Some plates depend on shared state, so the
 * page replaces entries of `worldServices` and sets the current map before it makes the stands. It
 * puts the services back and clears the map id when it is destroyed.
 */
import { ThingType } from '../../src/core/constants/codes';
import { PoolManager } from '../../src/core/content/pool-manager';
import { EventCenter } from '../../src/core/events/event-center';
import { EventType } from '../../src/core/events/event-type';
import { NET_ATT } from '../../src/core/record/net-att';
import { NetData } from '../../src/core/record/net-data';
import { SetManager } from '../../src/core/set-manager';
import { DataFileName } from '../../src/core/tables/data-file-name';
import { TableStore } from '../../src/core/tables/table-store';
import { Component } from '../../src/engine/component';
import { make } from '../../src/engine/make';
import { Image } from '../../src/engine/pictures/image';
import { Box, Column, Row } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { Checkbox } from '../../src/ui/kit/form';
import { Label } from '../../src/ui/kit/label';
import { textColor } from '../../src/ui/kit/theme';
import { SpineComponent } from '../../src/ui/model/spine-component';
import { Tab } from '../../src/ui/widgets/tab';
import { HeadBase } from '../../src/world/heads/head-base';
import { HeadItem } from '../../src/world/heads/head-item';
import '../../src/world/heads/register';
import { MapManager } from '../../src/world/maps/map-manager';
import { worldServices } from '../../src/world/services';
import type { Page } from '../page';
import { BATTLEFIELD, type Figure, FLAG_BEARER, figureTabs } from '../sample-heads';

const COLUMNS = 3;
const CELL = { width: 216, height: 300 };
/**
 * Height of the feet within a cell. The remaining 38 of the 300 leave room for the caption below
 * them.
 */
const FEET_Y = 262;

/**
 * Each key is also the name of the setting in `SetManager`. The text is the caption, and a preset
 * of 1 shows the checkbox ticked; a change stores 1 or 0 under the key.
 */
const settings = {
  showName: ['Names', 1],
  showGuildName: ['Guilds', 1],
  showChenghao: ['Titles', 1],
  showHpBar: ['Health', 1],
  showMpBar: ['Power', 1],
  showHpNum: ['Numbers', 0],
  onlyShowMe: ['Only you', 0],
} as const;

/** A figure with its name plate, and a caption. */
class Stand extends Component {
  private readonly bag = new NetData();
  private head!: HeadBase;

  constructor(private readonly figure: Figure) {
    super();
  }

  override onLoad(): void {
    const { about, model, bag, head, isSelected } = this.figure;
    // The figure names its attributes in words, and `NET_ATT` translates them to the keys of the
    // bag. This comes before `dataSource` is set, so the plate finds complete data when it gets
    // the bag.
    for (const [name, value] of Object.entries(bag)) this.bag.setValue(NET_ATT[name as keyof typeof NET_ATT], value);
    const body = SpineComponent.create(this.node);
    // A figure can name a special plate from the pool. Without a name, or if the pool yields no
    // `HeadBase`, it gets an ordinary `HeadItem`.
    this.head = (head && PoolManager.create(head)?.getComponent(HeadBase)) || new HeadItem();
    this.node.addChild(this.head.node);
    this.head.dataSource = this.bag;
    if (isSelected) this.head.doSelected(true);
    // The feet are at 0 and up is negative, so the plate moves up by the height of the model. That
    // height is read in the callback, not right after the call, when the model may still be
    // loading.
    body.updateModel(model, 'default', () => this.head.setPos(0, -body.getModelHeight()), 'idle');
    const caption = make(Label, { look: 'bar', text: about, color: textColor.ink.text });
    // Half a cell to the left, 108, with the full width of 216: this centers the text under the
    // figure.
    caption.node.position.set(-CELL.width / 2, 12);
    caption.style = { width: CELL.width };
    caption.align = 'center';
    this.node.addChild(caption.node);
  }

  override onDestroy(): void {
    const { head } = this.figure;
    // Goes back under the name with which it was requested. A plain `HeadItem` was made with `new`
    // and has no pool to return to.
    if (head) PoolManager.recycle(this.head.node, head);
  }

  get isOwn(): boolean {
    return this.bag.getNumber(NET_ATT.net_type) === ThingType.THING_SELF;
  }

  /** Takes some health. The health bar follows half a second later, as when an attack lands in a fight. */
  hit(): void {
    // Read before the bag is overwritten, because `updateAttValue` needs the old value as well as
    // the new one.
    const before = this.bag.getNumber(NET_ATT.net_currHp);
    // Takes 15% of the full health, not of what is left. With 200 at most, 100 becomes 70, and 20
    // becomes 0 rather than -10.
    const after = Math.max(0, before - this.bag.getNumber(NET_ATT.net_maxHp) * 0.15);
    // Written before the health, so that the duration is already in the bag when the plate learns
    // of the new value.
    this.bag.setValue(NET_ATT.net_hp_tween, 0.5);
    this.bag.setValue(NET_ATT.net_currHp, after);
    this.head.updateAttValue(NET_ATT.net_currHp, after, before);
  }
}

/** Name plates of everything in the world. `?page=Heads&show=Creatures` opens a tab directly. */
class Heads extends Column {
  private readonly tab = make(Tab, { look: 'inner', tabs: figureTabs.map(({ title }) => title) });
  private readonly ground = make(Box, { grow: 1 });
  private figureStands: Stand[] = [];
  private isOffered = false;
  /**
   * A copy, not a reference: `onLoad` changes `worldServices` in place, and `onDestroy` needs the
   * former entries.
   */
  private readonly originalServices = { ...worldServices };

  view = () => {
    this.gap = 12;
    this.grow = 1;
    return [
      this.tab,
      this.ground,
      <Row style={{ flexWrap: 'wrap', gap: 12 }}>
        {Object.entries(settings).map(([key, [text, preset]]) => (
          <Checkbox
            name={key}
            text={text}
            on={preset === 1}
            onChange={(on) => SetManager.setGlobalConfig(key as keyof typeof settings, Number(on))}
          />
        ))}
        <Button name="btnHit" text="Hit" size="small" onTap={() => this.hit()} />
        <Button name="btnTeleport" text="Teleport" size="small" onTap={() => this.offerTeleport()} />
      </Row>,
    ];
  };

  override onLoad(): void {
    const asked = new URLSearchParams(location.search).get('show');
    // An unknown title or a missing parameter gives -1, which becomes 0, the first tab.
    const first = Math.max(
      0,
      figureTabs.findIndex(({ title }) => title === asked),
    );
    // Has to happen before the first `show`, which may already enter this map. Nothing is entered
    // if the table isn't there.
    TableStore.findTable(DataFileName.MapConfig)?._cacheMap.set(BATTLEFIELD, { id: BATTLEFIELD, special: 14 });
    Object.assign(worldServices, {
      flagBearer: () => FLAG_BEARER,
      rankPicture: (rank: string) => (rank ? `images/guild/rank_${rank}.png` : ''),
    });
    this.ground.children = (
      <Image
        src="/cdn/remote_res/images/maps/1001/2_2.jpg"
        fit="cover"
        style={{ position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 }}
      />
    );
    this.tab.bindSelectHandler((index) => this.show(index));
    // Selects the tab silently, so that the explicit `show` below is the one that builds the
    // figures and they aren't made twice.
    this.tab.selectIndexWithoutNotify(first);
    this.show(first);
  }

  override onDestroy(): void {
    Object.assign(worldServices, this.originalServices);
    MapManager.getInstance().change.mapId = '';
  }

  private show(index: number): void {
    // Clears the old stands, then sets the map, then makes the new figures. The map comes first
    // because plates may look at it while they are set up.
    const { mapId, make: makeFigures } = figureTabs[index]!;
    for (const stand of this.figureStands) stand.destroy();
    MapManager.getInstance().change.mapId = mapId;
    this.figureStands = makeFigures().map((figure, i) => {
      const stand = new Stand(figure);
      // Fills rows of three from the left. The figure with `i` = 4 is in the second column and
      // second row: x = 1.5 * 216 = 324, y = 300 + 262 = 562.
      stand.node.position.set(((i % COLUMNS) + 0.5) * CELL.width, Math.floor(i / COLUMNS) * CELL.height + FEET_Y);
      this.ground.node.addChild(stand.node);
      return stand;
    });
    // Sent after the stands have been added, since an event isn't kept for listeners that come
    // later. Every change of tab makes new plates, so it is sent each time.
    EventCenter.instance.emit(EventType.DAOSHIICON_UP, [
      { playerId: 'Orrin', post: 1 },
      { playerId: '小龙 Żółć', post: 2 },
    ]);
  }

  private offerTeleport(): void {
    const info = { mapId: 'm1001', x: 20, y: 20 };
    // The button works as a toggle: one tap sends the offer, the next sends `undefined` to take it
    // back.
    this.isOffered = !this.isOffered;
    // The own name plate covers all others, as in the world.
    for (const { node, isOwn } of this.figureStands) if (isOwn) node.siblingIndex = this.figureStands.length;
    EventCenter.instance.emit(EventType.SHOW_CHUANSONG, this.isOffered ? { type: 'flypos', info } : undefined);
  }

  private hit(): void {
    for (const stand of this.figureStands) stand.hit();
  }
}

export const page: Page = { title: 'Heads', place: 43, make: () => <Heads /> };
