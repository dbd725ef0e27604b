import { SafeAreaAdapterComp } from '../../core/safe-area';
import { make } from '../../engine/make';
import { HttpUtils } from '../../net/http-utils';
import { Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { PlatformManager } from '../platform/platform-manager';

/** Line at the bottom of the login scenes, with the version and the text that the channel demands. */
export class Footer extends SafeAreaAdapterComp {
  private readonly gameVer = make(Label, { look: 'small', color: textColor.ink.hint });
  private readonly txtBanHao = make(Label, { look: 'small', color: textColor.ink.hint });

  view = () => {
    this.dire = 'bottom';
    this.margin = 18;
    this.style = { position: 'absolute', left: 28, right: 28, justifyContent: 'space-between', alignItems: 'center' };
    const { host, channel } = PlatformManager;
    if (host.id === 'browser') this.gameVer.text = `Version: ${PlatformManager.testVer}`;
    if (host.isNative) this.gameVer.text = `Version: ${PlatformManager.version}`;
    PlatformManager.setBanHaoInfo(this.txtBanHao);
    const lookUp = channel.filingPage && (() => HttpUtils.openWebUrl(channel.filingPage!));
    return [
      this.gameVer,
      <Row name="btnLabel" style={{ height: 60 }} onTap={lookUp || undefined}>
        {this.txtBanHao}
      </Row>,
    ];
  };
}
