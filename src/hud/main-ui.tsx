import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import { GlobalData } from '../core/record/global-data';
import { SafeAreaAdapterComp } from '../core/safe-area';
import { make } from '../engine/make';
import { MsgId } from '../net/message-proto';
import { NetClient } from '../net/net-client';
import { BaseDialog } from '../ui/dialogs/base-dialog';
import { DialogName } from '../ui/dialogs/dialog-name';
import { type DialogLayer, LayerManager } from '../ui/dialogs/layer-manager';
import { Box, Column } from '../ui/kit/box';
import { Icon } from '../ui/kit/icon';
import type { IconName } from '../ui/kit/icon-names';
import { Label } from '../ui/kit/label';
import { textColor } from '../ui/kit/theme';
import { CurrencyStrip } from '../ui/popups/currency-strip';
import { PlayerPlate } from './player-plate';

interface Way {
  name: string;
  icon: IconName;
  text: string;
  to: DialogName;
}

/** A button at the edge of the screen that opens a dialog. */
const EdgeButton = ({ icon, text, to }: Way) => (
  <Column align="center" style={{ width: 84 }} onTap={() => LayerManager.showDlgById(to)}>
    <Box skin="activity" justify="center" align="center" style={{ width: 62, height: 62 }}>
      <Icon icon={icon} size={46} />
    </Box>
    <Box style={{ marginTop: -5 }}>
      <Label look="bar" color={textColor.ink.text} text={text} />
    </Box>
  </Column>
);

/** What lies over the world while the player is in it. */
export class MainUI extends BaseDialog {
  override kind = 'plain' as const;
  override level: DialogLayer = 'Bottom';

  view = () =>
    make(SafeAreaAdapterComp, {
      margin: 12,
      style: { position: 'absolute', left: 12, right: 12, justifyContent: 'space-between', alignItems: 'flex-start' },
      children: [
        <Column gap={10} align="flex-start">
          <PlayerPlate />
          <CurrencyStrip />
        </Column>,
        <Column gap={14}>
          <EdgeButton name="mainui_setting" icon="settings" text="Settings" to={DialogName.SetDlg} />
          {GlobalData.playerData.gm > 0 && <EdgeButton name="btnGm" icon="forge" text="GM" to={DialogName.GmDlg} />}
        </Column>,
      ],
    });

  override start(): void {
    EventCenter.instance.emit(EventType.MAINUI_INIT_FINISH);
    for (const request of [MsgId.C2S_338, MsgId.C2S_1051, MsgId.C2S_1145]) NetClient.sendMsg(request);
  }
}
