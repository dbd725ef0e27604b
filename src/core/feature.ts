import { pressHooks } from '../engine/pressable';
import { addScene } from '../engine/scenes';
import { AudioManager } from './audio-manager';
import { commands } from './cmd-utils';
import { TextureCache } from './content/texture-cache';
import { EventCenter } from './events/event-center';
import { EventType } from './events/event-type';
import { Main } from './start/main';
import { resourceCaches } from './start/main-manager';

addScene('main', { make: () => new Main() });
resourceCaches.add('textures', TextureCache.getInstance());
pressHooks.sound = () => AudioManager.getInstance().playClick();
commands.add('mainbottom', ([index, parIndex, btnClick]: [number, number?, string?]) =>
  EventCenter.instance.emit(EventType.SWITCH_MAIN_VIEW, { index, parIndex, btnClick }),
);
