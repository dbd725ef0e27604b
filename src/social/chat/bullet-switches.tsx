import { SetManager } from '../../core/set-manager';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Switch } from '../../ui/kit/form';
import { SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';

const { text, hint, gold } = textColor.ink;

/** Channels whose lines can cross the screen, by the names of their settings. */
const channelBySetting = {
  worldChatBullet: 'World',
  jiheshiChatBullet: 'Team Finder',
  teamChatBullet: 'Team Up',
  familyChatBullet: 'Guild',
} as const;

/** Menu with a switch for each channel whose lines can cross the screen, and a list of the channel's servers. */
export class BulletSwitches extends Column {
  private readonly serverBtn = (
    <Row
      name="button_server"
      justify="space-between"
      style={{ height: 60 }}
      onTap={() => LayerManager.showDlgById(DialogName.ShowKFServerDlg, 0)}
    >
      <Label look="heavy" color={gold} text="Servers on this channel" />
      <SkinPicture skin="more" tint={gold} />
    </Row>
  );

  constructor(node?: Node) {
    super(node);
    this.skin = 'tooltip';
    this.node.blocksTouch = true;
    this.style = { width: 350, paddingHorizontal: 22, paddingTop: 20, paddingBottom: 12, gap: 2 };
    this.append([
      <Label look="caption" color={hint} text="Show over the world" />,
      ...Object.entries(channelBySetting).map(([setting, channel]) => (
        <Row justify="space-between" style={{ height: 64 }}>
          <Label look="heading" color={text} text={channel} />
          {makeSwitch(setting as keyof typeof channelBySetting)}
        </Row>
      )),
      this.serverBtn,
    ]);
  }

  /** Whether players of other servers can read the channel. */
  set isShared(isShared: boolean) {
    this.serverBtn.visible = isShared;
  }
}

const makeSwitch = (setting: keyof typeof channelBySetting) =>
  make(Switch, {
    name: setting,
    on: SetManager.getConfigVal(setting, 0) === 1,
    onChange: (on) => SetManager.setConfig(setting, on ? 1 : 0),
  });
