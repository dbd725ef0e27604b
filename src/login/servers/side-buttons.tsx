import { GameUtils } from '../../core/game-utils';
import { Box, Column } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import type { IconName } from '../../ui/kit/icon-names';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import type { LoginScene } from '../boot/login-scene';
import { PlatformManager } from '../platform/platform-manager';

const SideButton = ({ icon, text, onTap }: { name: string; icon: IconName; text: string; onTap: () => void }) => (
  <Column align="center" style={{ width: 84 }} onTap={onTap}>
    <Box skin="activity" justify="center" align="center" style={{ width: 62, height: 62 }}>
      <Icon icon={icon} size={46} />
    </Box>
    <Box style={{ marginTop: -5 }}>
      <Label look="bar" color={textColor.ink.text} text={text} />
    </Box>
  </Column>
);

const FIX = 'Are you sure you need to fix the game? Fixing the game may require a new version update';

/** What else there is to do before the game, at the edge of the screen. */
export class SideButtons extends Column {
  scene!: LoginScene;
  onNotice?: () => void;
  private readonly btnNotice = (
    <SideButton name="btnNotice" icon="notice" text="Notice" onTap={() => this.onNotice?.()} />
  );

  view = () => {
    this.style = { position: 'absolute', right: 16, top: '25.5%', gap: 20 };
    const { host, channel } = PlatformManager;
    return [
      this.btnNotice,
      host.rules.canSwitchAccount && (
        <SideButton name="btnAccount" icon="account" text="Account" onTap={() => GameUtils.logout(true, true)} />
      ),
      channel.isFiled && <SideButton name="tips16" icon="info" text="Age 12+" onTap={() => this.showAgeTips()} />,
      host.isNative && <SideButton name="btnFix" icon="forge" text="Fix" onTap={() => this.askToFix()} />,
    ];
  };

  set showsNotice(isShown: boolean) {
    this.btnNotice.visible = isShown;
  }

  private showAgeTips(): void {
    this.scene._showConfirmView(PlatformManager.getAgeTips(), undefined, undefined, { height: 610 });
  }

  private askToFix(): void {
    this.scene._showConfirmView(FIX, GameUtils.fixGame, undefined, { showCancel: true });
  }
}
