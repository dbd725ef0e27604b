import { GameUtils } from '../../core/game-utils';
import { Column } from '../../ui/kit/box';
import { EdgeButton } from '../../ui/kit/edge-button';
import { AgeSign } from '../boot/age-sign';
import type { LoginScene } from '../boot/login-scene';
import { PlatformManager } from '../platform/platform-manager';

const FIX_QUESTION = 'Are you sure you need to fix the game? Fixing the game may require a new version update';

/** Column of buttons at the edge of the server scene: notice, account, age limit and repair. */
export class SideButtons extends Column {
  scene!: LoginScene;
  onNotice?: () => void;
  private readonly btnNotice = (
    <EdgeButton name="btnNotice" icon="notice" text="Notice" onTap={() => this.onNotice?.()} />
  );

  view = () => {
    this.style = { position: 'absolute', right: 16, top: '25.5%', gap: 20 };
    const { host, channel } = PlatformManager;
    return [
      this.btnNotice,
      host.rules.canSwitchAccount && (
        <EdgeButton name="btnAccount" icon="account" text="Account" onTap={() => GameUtils.logout(true, true)} />
      ),
      channel.isFiled && <AgeSign scene={this.scene} />,
      host.isNative && <EdgeButton name="btnFix" icon="forge" text="Fix" onTap={() => this.confirmRepair()} />,
    ];
  };

  set showsNotice(isShown: boolean) {
    this.btnNotice.visible = isShown;
  }

  private confirmRepair(): void {
    this.scene._showConfirmView(FIX_QUESTION, GameUtils.fixGame, undefined, { showCancel: true });
  }
}
