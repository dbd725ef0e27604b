import './boot/register';
import './loading/register';
import './platform/register';
import './roles/register';
import './servers/register';
