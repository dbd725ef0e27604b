import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { sendRequest } from '../../net/send-request';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { EdgeButton } from '../../ui/kit/edge-button';
import { Icon } from '../../ui/kit/icon';
import type { IconName } from '../../ui/kit/icon-names';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { RedPointComp } from '../../ui/red-dots/red-point-comp';
import { itemServices } from '../services';

interface StageButton {
  name: string;
  icon: IconName;
  text: string;
  dialog: DialogName;
  system?: string;
  /** Feature whose red dots the button shows. */
  dots?: string;
}

/** Buttons for dialogs about appearance and gear: on the left and on the right of the character. */
const buttonsBySide: readonly (readonly StageButton[])[] = [
  [
    {
      name: 'btnLooks',
      icon: 'looks',
      text: 'Looks',
      dialog: DialogName.HuanhuaDlg,
      system: 'so_waiguan',
      dots: 'so_waiguan',
    },
    { name: 'btnEcho', icon: 'echo', text: 'Abyss Echo', dialog: DialogName.RoleEquipGongMingDlg },
  ],
  [],
];

const isAvailable = ({ dialog, system }: StageButton): boolean =>
  !!dialogs.get(dialog) && (!system || services.isOpenById(system));

/** Caption that puts two words below each other, as the gear slots begin right beside it. */
const makeCaption = (text: string): Label =>
  make(Label, { look: 'bar', color: textColor.ink.text, text, wrap: true, align: 'center', style: { maxWidth: 64 } });

/** Buttons on both sides of the character. A button whose dialog doesn't exist is left out. */
export class StageButtons extends Row {
  /** Whether other players may look at the character's gear. */
  private isLook = true;
  private readonly mark = make(Column, { style: { position: 'absolute', right: -8, top: -8 } });

  view = () => {
    this.style = { alignSelf: 'stretch', marginHorizontal: -8, marginTop: 6, marginBottom: 'auto' };
    this.justify = 'space-between';
    this.align = 'flex-start';
    const profile = (
      <EdgeButton name="btnProfile" icon="profile" text="Profile" onTap={() => this.togglePrivacy()}>
        {this.mark}
      </EdgeButton>
    );
    return buttonsBySide.map((buttons, side) => (
      <Column gap={6} style={{ width: 84 }}>
        {buttons.filter(isAvailable).map(({ name, icon, text, dialog, dots = '' }) => (
          <EdgeButton name={name} icon={icon} text={makeCaption(text)} onTap={() => LayerManager.showDlgById(dialog)}>
            <RedPointComp redPointIdList={featureDots.of(dots)} />
          </EdgeButton>
        ))}
        {side === 1 && [itemServices.shirtCell?.(), profile]}
      </Column>
    ));
  };

  refresh(): void {
    const { serverId: strValue, id: strValue2 } = GlobalData.playerData;
    queryServer(this, MsgId.C2S_25, { strValue, strValue2 }, ({ isLook }) => this.showPrivacy(isLook === 1));
  }

  private togglePrivacy(): void {
    const isLook = !this.isLook;
    const done = () => {
      this.showPrivacy(isLook);
      MsgManager.showText(isLook ? 'Other players can see your gear' : 'Your gear is hidden from other players');
    };
    sendRequest(this, MsgId.C2S_30, { str: isLook ? '1' : '0' }, done, undefined, () => this.refresh());
  }

  private showPrivacy(isLook: boolean): void {
    this.isLook = isLook;
    this.mark.children = !isLook && <Icon icon="lock" size={30} />;
  }
}
