import { render, screen } from '@testing-library/react-native';
import { Btn } from './Btn';
import { Screen, setScreenGate } from './Screen';
import { Txt } from './Txt';

test('a refused screen shows the refusal in place of its content and actions', () => {
  let isRefused = false;
  setScreenGate(() => isRefused && <Txt>Giriş yok</Txt>);
  const frame = () => (
    <Screen band={<Txt>Denetim</Txt>} footer={<Btn title="Kaydet" />}>
      <Txt>İçerik</Txt>
    </Screen>
  );
  const shown = () => ['Denetim', 'Giriş yok', 'İçerik', 'Kaydet'].filter(text => screen.queryByText(text));

  const { rerender } = render(frame());
  expect(shown()).toEqual(['Denetim', 'İçerik', 'Kaydet']);
  isRefused = true;
  rerender(frame());
  expect(shown()).toEqual(['Denetim', 'Giriş yok']);
});
