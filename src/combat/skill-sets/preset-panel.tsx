import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { NET_ATT } from '../../core/record/net-att';
import { MyComponent } from '../../core/start/my-component';
import type { Child, Component } from '../../engine/component';
import { touches } from '../../engine/game';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { appear } from '../../ui/kit/appear';
import { Box, Column, Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { RedPointComp } from '../../ui/red-dots/red-point-comp';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import type { Point } from '../../world/geometry/thing-utils';
import { styleAt } from '../quick-bar/places';
import { SkillManager } from '../skills/skill-manager';
import { readSet, switchTo } from './skill-sets';

/** Between the stick and the skills, above the potion: either thumb reaches it. */
const SIZE = 62;
const PLACE = { size: SIZE, left: 359, up: 66 };
/** In dungeons "Auto" stands there, and the number lies on top of it. */
const LOW = 44;
const ABOVE_AUTO = { size: LOW, left: 359 - (SIZE - LOW) / 2, up: 131 };
const MOST = 5;

/** Sets that have opened. */
const NEWS = [RedPointId.skillPreset, RedPointId.skillPreset2];

/** The number of the set in use. It unfolds the others, to switch between two blows. */
export class PresetPanel extends MyComponent {
  private readonly number = make(Label, { look: 'caption', color: textColor.ink.gold });
  private readonly preSetList = make(Column, {
    name: 'preSetList',
    skin: 'plate',
    gap: 6,
    visible: false,
    style: { position: 'absolute', left: 0, bottom: SIZE + 12, width: 232, padding: 10 },
  });

  private readonly btnPreSet = make(Row, {
    name: 'btnPreSet',
    skin: 'activity',
    justify: 'center',
    style: { width: SIZE },
    onTap: () => this.fold(),
    children: [this.number, <RedPointComp redPointIdList={NEWS} />],
  });

  override view = () => [this.btnPreSet, this.preSetList];

  override onLoad(): void {
    this.on.addEvent(EventType.MAP_ENTER, this.settle, this);
    this.settle();
    this.on.addEvent(MsgId.S2C_196, () => this.refresh());
    this.on.addEvent(EventType.OPEN_DIALOG, () => this.fold(false));
    this.on.addEvent(EventType.PRESET_NAME_CHANGED, this.refresh, this);
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => changes[NET_ATT.net_lv] && this.refresh());
    this.refresh();
  }

  override onEnable(): void {
    touches.on('press', this.leave, this);
  }

  override onDisable(): void {
    touches.off('press', this.leave, this);
    this.preSetList.visible = false;
  }

  private settle(): void {
    const isInDungeon = GameUtils.isInstanceMap();
    const height = isInDungeon ? LOW : SIZE;
    this.btnPreSet.style = { height };
    this.style = { ...styleAt(isInDungeon ? ABOVE_AUTO : PLACE), width: SIZE, height };
  }

  private refresh(): void {
    const { SkillPresetUnlocked, SkillPreSetIdx } = SkillManager.getInstance();
    this.visible = SkillPresetUnlocked;
    this.number.text = `Set ${SkillPreSetIdx + 1}`;
    this.preSetList.refill([this.makeRows(), this.makeDoor()]);
  }

  private makeRows(): Child {
    return SkillManager.customProgramsCfg.slice(0, MOST).map((row, i) => {
      const { name, isOpen, isUsed } = readSet(row, i);
      if (!isOpen) return null;
      const color = isUsed ? textColor.ink.gold : textColor.ink.text;
      const button = (
        <Row
          name={`btnPreSet_${i + 1}`}
          gap={12}
          style={{ height: 56, paddingHorizontal: 10 }}
          onTap={() => this.choose(button, i)}
        >
          <Label look="heading" color={color} text={`${i + 1}`} />
          <Label look="body" color={color} text={name} fit />
          {isUsed && <Icon icon="tick" size={26} />}
        </Row>
      );
      return button;
    });
  }

  private makeDoor(): Child {
    const open = () => {
      this.fold(false);
      LayerManager.showDlgById(DialogName.SkillPreSetDlg);
    };
    return (
      <Box>
        <Row
          name="btnSkillSets"
          skin="secondarySmall"
          justify="center"
          grow={1}
          style={{ height: 56, paddingBottom: 4 }}
          onTap={open}
        >
          <Label look="buttonSmall" text="Skill Sets" />
          <RedPointComp redPointIdList={NEWS} />
        </Row>
      </Box>
    );
  }

  private choose(button: Component, index: number): void {
    this.fold(false);
    if (index !== SkillManager.getInstance().SkillPreSetIdx) switchTo(button, index);
  }

  private fold(isOpen = !this.preSetList.visible): void {
    this.preSetList.visible = isOpen;
    if (isOpen) appear(this.preSetList.node, 'gain');
  }

  /** A finger elsewhere has other things to do. */
  private leave(point: Point): void {
    if (!this.node.contains(point) && !this.preSetList.node.contains(point)) this.fold(false);
  }
}
