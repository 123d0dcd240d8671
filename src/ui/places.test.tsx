import { render, screen, within } from '@testing-library/react-native';
import { View } from 'react-native';
import { SheetCtx } from './keyboard';
import { HeadDeeds, usePlaced, WithPlaces } from './places';
import { Txt } from './Txt';

const Head = () => <View testID="head">{usePlaced('head')}</View>;

const page = (deed?: string, isInSheet = false) => (
  <WithPlaces>
    <Head />
    <SheetCtx value={isInSheet}>
      {!!deed && (
        <HeadDeeds>
          <Txt>{deed}</Txt>
        </HeadDeeds>
      )}
    </SheetCtx>
  </WithPlaces>
);

test('what the content of a page may do stands in its head, as long as it shows', () => {
  render(page('Neue Aufgabe'));
  const head = () => within(screen.getByTestId('head'));
  head().getByText('Neue Aufgabe');
  screen.rerender(page('Neue Besprechung'));
  head().getByText('Neue Besprechung');
  expect(screen.queryByText('Neue Aufgabe')).toBeNull();
  screen.rerender(page());
  expect(head().queryByText('Neue Besprechung')).toBeNull();
});

test('a sheet over the page keeps its own', () => {
  render(page('Speichern', true));
  screen.getByText('Speichern');
  expect(within(screen.getByTestId('head')).queryByText('Speichern')).toBeNull();
});
