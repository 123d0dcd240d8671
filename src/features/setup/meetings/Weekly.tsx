import { Meeting } from './Meeting';

export default () => <Meeting step="weekly" />;
