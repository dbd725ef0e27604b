import { HtmlUtils } from '../../core/html-utils';
import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { HttpUtils } from '../../net/http-utils';
import { DialogFrame } from '../../ui/kit/frame';
import { RichText } from '../../ui/kit/rich-text';
import { addScrollMarks } from '../../ui/kit/scroll';
import { textColor } from '../../ui/kit/theme';
import { PlatformManager } from '../platform/platform-manager';
import { Overlay } from './overlay';
import { XieYiConst } from './xie-yi-const';

/** Document that the player agrees to: "0" is the user agreement, "1" the privacy policy. */
export type Terms = '0' | '1';

const documents = {
  '0': { title: 'User Agreement', text: XieYiConst.vuskUserXieyi },
  '1': { title: 'Privacy Policy', text: XieYiConst.vuskYinSi },
} as const;

/** Colours the numbered headings. */
const highlightHeadings = (text: string): string =>
  HtmlUtils.addOutline(text.replace(/^\d+\. .*$/gm, (heading) => HtmlUtils.addColor(heading, textColor.ink.gold)));

/**
 * Number of characters that are shown at once. The rest of the text follows after a second, as a long text takes time.
 */
const INITIAL_CHARACTER_COUNT = 3000;

/** View in the login scenes and the settings that shows the user agreement or the privacy policy. */
export class AgreementView extends Overlay {
  protected override kind = 'dialog' as const;
  private readonly rich = make(RichText, { look: 'body' });
  private readonly list = make(ScrollView, {
    style: { flexGrow: 1, flexBasis: 0 },
    contentStyle: { paddingRight: 20 },
    children: this.rich,
  });
  protected readonly frame = make(DialogFrame, { children: this.list, onClose: () => this.close() });
  private timers: (() => void)[] = [];

  onLoad(): void {
    addScrollMarks(this.list, 'page');
  }

  onDestroy(): void {
    if (this.isOpen) PlatformManager.host.hideLoading();
  }

  show(kind: Terms): void {
    const { host, userAgreementUrl, privacyPolicyUrl } = PlatformManager;
    if (host.rules.opensTermsOutside) HttpUtils.openWebUrl(kind === '0' ? userAgreementUrl : privacyPolicyUrl);
    else this.openDocument(kind);
  }

  private openDocument(kind: Terms): void {
    const { host } = PlatformManager;
    const { title, text } = documents[kind];
    this.frame.title = title;
    this.rich.text = highlightHeadings(text.slice(0, INITIAL_CHARACTER_COUNT));
    this.list.offset = 0;
    this.open();
    this.stopTimers();
    host.showLoading('Loading ......');
    this.timers = [
      this.scheduleOnce(() => {
        this.rich.text = highlightHeadings(text);
      }, 1),
      this.scheduleOnce(() => host.hideLoading(), 3),
    ];
  }

  override close(): void {
    super.close();
    this.stopTimers();
    PlatformManager.host.hideLoading();
  }

  private stopTimers(): void {
    for (const end of this.timers.splice(0)) end();
  }
}
