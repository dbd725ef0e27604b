/*
 * Offers a quick switch between skill sets on the fight screen. Messages and events about sets,
 * names and the character's level lead to a refresh, which rebuilds the number and the whole list
 * from SkillManager. Folding is separate from this: it just changes the visibility of the list,
 * and opening a dialog, choosing an entry or pressing elsewhere folds it. Entering a map adjusts
 * size and position.
 */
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
import { buttonStyleAt } from '../quick-bar/button-positions';
import { SkillManager } from '../skills/skill-manager';
import { readSkillSet, switchToSet } from './skill-sets';

/** Size and position: between joystick and skills, above the item slot, in reach of both thumbs. */
const BUTTON_SIZE = 62;
const BUTTON_POSITION = { size: BUTTON_SIZE, left: 359, up: 66 };
/** Height and position in dungeons, where the "Auto" button takes the usual place and the panel lies above it. */
const BUTTON_SIZE_IN_DUNGEON = 44;
/**
 * The smaller size moves the left value by half the difference: 359 - (62 - 44) / 2 = 350.
 */
const POSITION_IN_DUNGEON = {
  size: BUTTON_SIZE_IN_DUNGEON,
  left: 359 - (BUTTON_SIZE - BUTTON_SIZE_IN_DUNGEON) / 2,
  up: 131,
};
const MAX_SKILL_SETS = 5;

/** Red dots of newly unlocked sets. */
const RED_DOTS = [RedPointId.skillPreset, RedPointId.skillPreset2];

/** Button with the number of the skill set in use. It unfolds a list to switch sets during a fight. */
export class PresetPanel extends MyComponent {
  private readonly number = make(Label, { look: 'caption', color: textColor.ink.gold });
  /**
   * Placed 74 above the lower edge of the panel. That leaves a gap of 12 over the usual button and
   * of 30 over the lower one in dungeons.
   */
  private readonly preSetList = make(Column, {
    name: 'preSetList',
    skin: 'plate',
    gap: 6,
    visible: false,
    style: { position: 'absolute', left: 0, bottom: BUTTON_SIZE + 12, width: 232, padding: 10 },
  });

  private readonly btnPreSet = make(Row, {
    name: 'btnPreSet',
    skin: 'activity',
    justify: 'center',
    style: { width: BUTTON_SIZE },
    // Wrapped in a function so that no argument reaches toggleList, whose default then flips the
    // current state.
    onTap: () => this.toggleList(),
    children: [this.number, <RedPointComp redPointIdList={RED_DOTS} />],
  });

  override view = () => [this.btnPreSet, this.preSetList];

  override onLoad(): void {
    this.on.addEvent(EventType.MAP_ENTER, this.updatePosition, this);
    // Called directly as well, so that the panel has its place before the next map is entered.
    this.updatePosition();
    this.on.addEvent(MsgId.S2C_196, () => this.refresh());
    this.on.addEvent(EventType.OPEN_DIALOG, () => this.toggleList(false));
    this.on.addEvent(EventType.PRESET_NAME_CHANGED, this.refresh, this);
    // Attributes change for many reasons, but the list is rebuilt just for a change of level, on
    // which the unlocking of sets can depend.
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => changes[NET_ATT.net_lv] && this.refresh());
    this.refresh();
  }

  override onEnable(): void {
    touches.on('press', this.closeOnOutsidePress, this);
  }

  /**
   * Stops listening to presses while disabled and folds the list, so that it isn't still open when
   * the panel is enabled again.
   */
  override onDisable(): void {
    touches.off('press', this.closeOnOutsidePress, this);
    this.preSetList.visible = false;
  }

  /**
   * Button and panel must get the same height. The width stays at 62 everywhere.
   */
  private updatePosition(): void {
    const isInDungeon = GameUtils.isInstanceMap();
    const height = isInDungeon ? BUTTON_SIZE_IN_DUNGEON : BUTTON_SIZE;
    this.btnPreSet.style = { height };
    this.style = { ...buttonStyleAt(isInDungeon ? POSITION_IN_DUNGEON : BUTTON_POSITION), width: BUTTON_SIZE, height };
  }

  private refresh(): void {
    const { SkillPresetUnlocked, SkillPreSetIdx } = SkillManager.getInstance();
    this.visible = SkillPresetUnlocked;
    // Sets are counted from 0 internally and from 1 for the player, so index 0 reads "Set 1".
    this.number.text = `Set ${SkillPreSetIdx + 1}`;
    this.preSetList.replaceChildren([this.makeSkillSetRows(), this.makeDialogButton()]);
  }

  private makeSkillSetRows(): Child {
    return SkillManager.customProgramsCfg.slice(0, MAX_SKILL_SETS).map((row, i) => {
      const { name, isOpen, isUsed } = readSkillSet(row, i);
      // Locked sets give null instead of being filtered out beforehand, so that i remains the
      // index in the configuration. If the second set is locked, the third still selects index 2.
      if (!isOpen) return null;
      const color = isUsed ? textColor.ink.gold : textColor.ink.text;
      const button = (
        <Row
          name={`btnPreSet_${i + 1}`}
          gap={12}
          style={{ height: 56, paddingHorizontal: 10 }}
          onTap={() => this.selectSet(button, i)}
        >
          <Label look="heading" color={color} text={`${i + 1}`} />
          <Label look="body" color={color} text={name} fit />
          {isUsed && <Icon icon="tick" size={26} />}
        </Row>
      );
      return button;
    });
  }

  private makeDialogButton(): Child {
    const open = () => {
      // Folds the list itself instead of relying on the event of an opened dialog.
      this.toggleList(false);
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
          <RedPointComp redPointIdList={RED_DOTS} />
        </Row>
      </Box>
    );
  }

  private selectSet(button: Component, index: number): void {
    this.toggleList(false);
    // Choosing the set already in use just folds the list, without a needless switch.
    if (index !== SkillManager.getInstance().SkillPreSetIdx) switchToSet(button, index);
  }

  private toggleList(isOpen = !this.preSetList.visible): void {
    this.preSetList.visible = isOpen;
    if (isOpen) appear(this.preSetList.node, 'gain');
  }

  /** Closes the list when the player touches something else. */
  private closeOnOutsidePress(point: Point): void {
    // Presses on the panel's own button are left to its tap. If they folded the list here, the tap
    // that follows would unfold it again. The list is checked separately because it lies above the
    // panel's own area.
    if (!this.node.contains(point) && !this.preSetList.node.contains(point)) this.toggleList(false);
  }
}
