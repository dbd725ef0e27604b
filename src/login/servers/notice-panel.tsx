import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { storage } from '../../engine/storage';
import { HttpUtils } from '../../net/http-utils';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { RichText } from '../../ui/kit/rich-text';
import { addScrollMarks } from '../../ui/kit/scroll';
import type { LoginScene } from '../boot/login-scene';
import { Overlay } from '../boot/overlay';
import { PlatformManager } from '../platform/platform-manager';
import { readNotice } from './notice';

const SEEN_VERSION_KEY = 'notice_ver';

/** Popup with a notice from the operator of the game to all players. */
export class NoticePanel extends Overlay {
  scene!: LoginScene;
  private readonly heading = make(Label, { look: 'heading' });
  private readonly noticeRich = make(RichText, { look: 'body' });
  private readonly list = make(ScrollView, {
    style: { alignSelf: 'stretch', height: 480 },
    contentStyle: { gap: 12, paddingRight: 20 },
    children: [this.heading, this.noticeRich],
  });
  protected readonly frame = (
    <Popup title="Notice" onClose={() => this.close()}>
      {this.list}
      <Button name="noticeBtnOk" look="primary" text="OK" style={{ width: 280 }} onTap={() => this.close()} />
    </Popup>
  );

  onLoad(): void {
    addScrollMarks(this.list, 'page');
  }

  /** Loads and shows the notice. Without `force`, each version is shown only once. */
  _showNoticeView(force = false, version = 0): void {
    if (!force) {
      if (Number(storage.get(SEEN_VERSION_KEY)) === version) return;
      storage.set(SEEN_VERSION_KEY, String(version));
    }
    this.scene.isWaiting = true;
    const show = (_ok: boolean, text?: string) => {
      if (!this.isValid) return;
      this.scene.isWaiting = false;
      const { title, text: words } = readNotice(text);
      this.heading.text = title;
      this.noticeRich.text = words;
      this.list.offset = 0;
      this.open();
    };
    HttpUtils.requestByGet(PlatformManager.getNoticeUrl(), show, { respType: 'text' });
  }
}
