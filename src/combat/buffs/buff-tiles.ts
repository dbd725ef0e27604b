import { EventType } from '../../core/events/event-type';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Pressable } from '../../engine/touch/pressable';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import type { Buff } from '../../world/things/buff';
import { ThingManager } from '../../world/things/thing-manager';
import { BuffItemComp } from './buff-item-comp';

const GAP = 7;
const TILE = 44;
const HELPS = 1;

/** The buffs of somebody as a line of tiles, what helps him first. A tap beside them lists them all. */
export class BuffTiles extends MyComponent {
  /** How many tiles fit. */
  room = 4;
  onChange?: () => void;
  /** He fights in an arena, where nothing tells more of him than these. */
  isArena = false;
  /** Only what helps him, or only what harms him. */
  kind?: 'good' | 'bad';
  private readonly tiles: BuffItemComp[] = [];
  private readonly more = make(Label, { look: 'bar', color: textColor.ink.text, visible: false });
  private id = '';

  constructor(node?: Node) {
    super(node);
    this.visible = false;
    this.style = { flexDirection: 'row', alignItems: 'center', gap: GAP, height: TILE };
    this.append(this.more);
  }

  override onLoad(): void {
    const change = (id: string) => id === this.id && this.refresh();
    if (this.isArena) {
      this.on.addEvent(EventType.UPDATE_ROBOT_BUFF_EFF, change);
      return;
    }
    this.on.addEvent(EventType.UPDATE_BUFF, change);
    const press = this.node.addComponent(Pressable);
    press.firm = true;
    press.onTap = () => LayerManager.showDlgById(DialogName.BuffDlg, this.id);
  }

  /** Whose they are; "" is nobody. */
  set owner(id: string) {
    this.id = id;
    this.refresh();
  }

  /** Time has stood still for them. */
  renew(): void {
    for (const tile of this.tiles) if (tile.visible && tile.dataSource) tile.init(tile.dataSource);
  }

  private refresh(): void {
    const { kind } = this;
    const buffs = shownBuffs(this.id, this.isArena).filter((buff) => !kind || helps(buff) === (kind === 'good'));
    const shown = choose(buffs, this.room);
    while (this.tiles.length < shown.length) {
      const tile = new BuffItemComp();
      this.tiles.push(tile);
      this.append(tile);
      this.more.node.siblingIndex = this.tiles.length;
    }
    for (const [i, tile] of this.tiles.entries()) {
      tile.visible = i < shown.length;
      // Another one has changed: this one runs on.
      if (shown[i] && shown[i] !== tile.dataSource) tile.init(shown[i]);
    }
    this.visible = shown.length > 0;
    this.more.visible = shown.length < buffs.length;
    this.more.text = `+${buffs.length - shown.length}`;
    this.onChange?.();
  }
}

export const shownBuffs = (id: string, isArena = false): Buff[] =>
  [...(ThingManager.instance.getThing(id, isArena)?.buffData.values() ?? [])].filter(
    ({ model }) => model.iconSwitch === 1,
  );

const helps = ({ model }: Buff): boolean => model.causeType === HELPS;

/** When there isn't room for all, neither kind pushes the other one out. */
function choose(buffs: readonly Buff[], room: number): Buff[] {
  const good = buffs.filter(helps);
  const bad = buffs.filter((buff) => !helps(buff));
  while (good.length + bad.length > room) (good.length > bad.length ? good : bad).pop();
  return [...good, ...bad];
}
