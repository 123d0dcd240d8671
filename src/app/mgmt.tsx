import { MovedTo } from '@/shell/nav/MovedTo';

export default () => <MovedTo screen="management" />;
