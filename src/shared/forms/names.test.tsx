import { fireEvent, render, screen } from '@testing-library/react-native';
import { Modal } from 'react-native';
import { setLang } from '@/core/texts';
import { press, retype, type } from '@/shell/frame/testing/press';
import { AccountSheet } from './AccountSheet';
import { NamesSheet } from './NamesSheet';

beforeEach(() => setLang('de'));

test('missing names follow the Turkish one until the user gives his own', async () => {
  const onSave = jest.fn(async () => ({}));
  const words: Record<string, string> = { Kaynak: 'Schweißen', Boya: 'Beschichten' };
  render(
    <NamesSheet
      of="new step"
      items={[{ key: '' }]}
      title="Schritt"
      button="Anlegen"
      fill={turkish => ({ de: words[turkish] })}
      onSave={onSave}
      onClose={() => {}}
    />,
  );
  const german = () => screen.getByLabelText('Deutsch').props.value;
  await type('Türkçe', 'Kaynak');
  expect(german()).toBe('Schweißen');
  await retype('Türkçe', 'Boya');
  expect(german()).toBe('Beschichten');
  fireEvent.changeText(screen.getByLabelText('Deutsch'), 'Lackieren ');
  await retype('Türkçe', 'Kaynak');
  expect(german()).toBe('Lackieren ');
  await press('Anlegen');
  expect(onSave).toHaveBeenCalledWith([{ key: '', tr: 'Kaynak', de: 'Lackieren', en: '' }]);
});

test('a new password stays in view until the button is pressed', async () => {
  const onClose = jest.fn();
  const account = { name: 'Işık Çağlayan', username: 'isik', password: 'kX7mPq2vTn' };
  render(<AccountSheet account={account} onClose={onClose} />);
  screen.UNSAFE_getByType(Modal).props.onRequestClose();
  expect(screen.getAllByRole('button')).toHaveLength(1);
  expect(screen.getByText('kX7mPq2vTn')).toHaveProp('selectable', true);
  expect(onClose).not.toHaveBeenCalled();
  await press('OK');
  expect(onClose).toHaveBeenCalled();
});
