/*
 * Registers the boot scenes under their names. Each entry holds a factory, so importing this
 * module creates no scene; leave-game is imported for its side effects alone.
 */
import { addScene } from '../../engine/scenes';
import { LogInTest } from './log-in-test';
import { NativeLogin } from './native-login';
import { PreLoading } from './pre-loading';
import { Relogin } from './relogin';
import './leave-game';

addScene('preloading', { make: () => new PreLoading() });
addScene('native-login', { make: () => new NativeLogin() });
addScene('loginTest', { make: () => new LogInTest() });
addScene('relogin', { make: () => new Relogin() });
