import { make } from '../../engine/make';
import { Box, Column, Row } from '../../ui/kit/box';
import { Chip } from '../../ui/kit/chip';
import { SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { setSkin } from '../../ui/kit/skin';
import { textColor } from '../../ui/kit/theme';
import { SvrStatus } from './server-info';

const { good, bad, disabled } = textColor.vellum;

/** Appearance of the server's state, by the values of `SvrStatus`. */
const statusLooks = [
  { skin: 'offline', color: disabled },
  { skin: 'online', color: good },
  { skin: 'busy', color: bad },
  { skin: 'busy', color: bad },
] as const;

/** Button with the server that "Enter Game" enters. A tap opens the list of servers. */
export class ServerPlate extends Row {
  private readonly dot = make(Box, { skin: 'offline', style: { width: 26, height: 26 } });
  private readonly serverName = make(Label, { look: 'button', fit: true, text: 'Select Server' });
  private readonly chip = <Chip green text="New" />;

  view = () => {
    this.skin = 'serverPlate';
    this.style = { width: 560, height: 88, gap: 16, paddingHorizontal: 24 };
    return [
      this.dot,
      <Column style={{ flexGrow: 1, flexBasis: 0, gap: 2 }}>
        <Label look="small" color={textColor.vellum.muted} text="Last Login" />
        <Row gap={12}>
          {this.serverName}
          {this.chip}
        </Row>
      </Column>,
      <Label look="buttonSmall" color={textColor.vellum.link} text="[Switch]" />,
      <SkinPicture skin="arrow" />,
    ];
  };

  show(name: string, status?: number): void {
    this.serverName.text = name;
    if (status !== undefined) this._updateSvrStatus(status);
  }

  _updateSvrStatus(status: number): void {
    const { skin, color } = statusLooks[status] ?? statusLooks[SvrStatus.Weihu];
    setSkin(this.dot, skin);
    this.serverName.color = color;
    this.chip.visible = status === SvrStatus.New;
  }
}
