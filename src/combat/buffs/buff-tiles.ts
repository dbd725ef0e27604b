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

const TILE_GAP = 7;
const TILE_SIZE = 44;
const CAUSE_HELPFUL = 1;

/**
 * Row of tiles for the buffs of one entity, helpful ones first. A tap beside the tiles opens the dialog with all buffs.
 */
export class BuffTiles extends MyComponent {
  maxTiles = 4;
  onChange?: () => void;
  /** Whether the entity fights in an arena, where a tap beside the tiles does nothing. */
  isArena = false;
  /** Shows only helpful or only harmful buffs. `undefined`: both. */
  kind?: 'good' | 'bad';
  private readonly tiles: BuffItemComp[] = [];
  private readonly more = make(Label, { look: 'bar', color: textColor.ink.text, visible: false });
  private id = '';

  constructor(node?: Node) {
    super(node);
    this.visible = false;
    this.style = { flexDirection: 'row', alignItems: 'center', gap: TILE_GAP, height: TILE_SIZE };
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

  /** Id of the entity whose buffs are shown; "" for none. */
  set owner(id: string) {
    this.id = id;
    this.refresh();
  }

  /** Restarts the timers of all tiles, after they were paused. */
  restartTimers(): void {
    for (const tile of this.tiles) if (tile.visible && tile.dataSource) tile.init(tile.dataSource);
  }

  private refresh(): void {
    const { kind } = this;
    const buffs = shownBuffs(this.id, this.isArena).filter((buff) => !kind || isHelpful(buff) === (kind === 'good'));
    const shown = limitBuffs(buffs, this.maxTiles);
    while (this.tiles.length < shown.length) {
      const tile = new BuffItemComp();
      this.tiles.push(tile);
      this.append(tile);
      this.more.node.siblingIndex = this.tiles.length;
    }
    for (const [i, tile] of this.tiles.entries()) {
      tile.visible = i < shown.length;
      // If another buff has changed, the timer of this tile runs on.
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

const isHelpful = ({ model }: Buff): boolean => model.causeType === CAUSE_HELPFUL;

/** Limits the buffs to the number of tiles. The kind that has more buffs gives way first. */
function limitBuffs(buffs: readonly Buff[], maxTiles: number): Buff[] {
  const good = buffs.filter(isHelpful);
  const bad = buffs.filter((buff) => !isHelpful(buff));
  while (good.length + bad.length > maxTiles) (good.length > bad.length ? good : bad).pop();
  return [...good, ...bad];
}
