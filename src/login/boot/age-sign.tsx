import { EdgeButton } from '../../ui/kit/edge-button';
import { PlatformManager } from '../platform/platform-manager';
import type { LoginScene } from './login-scene';

/** Button that shows from which age on the game may be played. */
export const AgeSign = ({ scene }: { scene: LoginScene }) => (
  <EdgeButton
    name="tips16"
    icon="info"
    text="Age 12+"
    onTap={() => scene._showConfirmView(PlatformManager.getAgeTips(), undefined, undefined, { height: 610 })}
  />
);
