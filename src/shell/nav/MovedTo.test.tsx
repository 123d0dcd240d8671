import { screen } from '@testing-library/react-native';

import { Txt } from '@/ui/Txt';
import { standinInTest } from '../../../standin/inTests';
import { openApp } from '../frame/testing/openApp';
import { MovedTo } from './MovedTo';
import { useRoute } from './route';

const Diary = () => <Txt>{JSON.stringify(useRoute())}</Txt>;
const ToDiary = () => <MovedTo screen="bautagebuch" />;

test('the second address of a screen leads to the first, with all parameters', async () => {
  standinInTest('de');
  await openApp('selin', '/btform?pid=5&kw=12&note=%252550', { btform: ToDiary, bautagebuch: Diary });
  await screen.findByText('{"name":"bautagebuch","params":{"pid":"5","kw":"12","note":"%50"}}');
});
