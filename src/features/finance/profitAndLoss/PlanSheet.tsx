import { keysOf } from '@/core/keys';
import { mergeAs } from '@/core/mergeAs';
import { amountText, decimalParse, moneyParse, numCheck } from '@/core/numbers';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { MoneyField } from '@/kit/MoneyField';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { NewerNote } from '@/shared/forms/NewerNote';
import type { PnlHost } from './host';
import { companyRates, type PnlModel } from './model';
import { currencyOf } from './words';

const formOf = ({ rate, crew, hpd, dpw }: PnlModel) => ({
  rate: amountText(rate || null),
  crew: amountText(crew || null),
  hpd: amountText(hpd),
  dpw: amountText(dpw),
});

type Form = ReturnType<typeof formOf>;

const between = (least: number, value: number, most = Number.POSITIVE_INFINITY) =>
  Math.min(most, Math.max(least, value));

/** What the project keeps of each field. */
const STORED = {
  rate: (text: string) => moneyParse(text) ?? 0,
  crew: (text: string) => Math.round(decimalParse(text) ?? 0),
  hpd: (text: string) => between(1, decimalParse(text) || 8),
  dpw: (text: string) => between(1, decimalParse(text) || 5, 7),
};

const NAMES = { rate: 'pnlRate', crew: 'pnlCrew', hpd: 'pnlHpd', dpw: 'pnlDpw' };

/** How the work is planned: what an hour costs, and how many there are in a week. */
export function PlanSheet({ host, onClose }: { host: PnlHost; onClose: () => void }) {
  const { pid, data: model, look, send, tell } = host;
  const { values, newer, isDirty, edit, drop, leave, saveOver } = useDraft(`work plan of ${pid}`, formOf(model));
  const labels: Record<keyof Form, string> = {
    rate: `${t('İşçilik, saat başına')} (${currencyOf(model)})`,
    crew: t('Kadro'),
    hpd: t('Günde saat'),
    dpw: t('Haftada gün'),
  };

  async function store() {
    if (!isDirty) return onClose();
    const { rate, ...others } = values;
    numCheck([[labels.rate, rate]], moneyParse);
    numCheck(
      Object.entries(others).map(([name, text]) => [labels[name as keyof Form], text]),
      decimalParse,
    );
    const reply = await saveOver({
      look,
      read: formOf,
      merge: {
        rate: mergeAs(STORED.rate),
        crew: mergeAs(STORED.crew),
        hpd: mergeAs(STORED.hpd),
        dpw: mergeAs(STORED.dpw),
      },
      // Only what was touched: hours of the set-up don't become the project's own.
      send(_, changes) {
        const touched = Object.entries(changes) as [keyof Form, string][];
        return send('meta_patch', {
          meta: Object.fromEntries(touched.map(([name, text]) => [NAMES[name], STORED[name](text)])),
        });
      },
    });
    if (!reply) return;
    tell(t('Kaydedildi'));
    onClose();
  }

  return (
    <Sheet
      visible
      title={t('Planı düzenle')}
      onClose={() => leave(onClose)}
      actions={[{ label: t('Kaydet'), primary: true, onPress: store }]}
    >
      <MoneyField
        label={labels.rate}
        placeholder="45"
        hint={companyRates(model)}
        read={moneyParse}
        currency={currencyOf(model)}
        value={values.rate}
        onChangeText={rate => edit({ rate })}
      />
      {(['crew', 'hpd', 'dpw'] as const).map(name => (
        <TextField
          key={name}
          label={labels[name]}
          keyboardType="decimal-pad"
          value={values[name]}
          onChangeText={text => edit({ [name]: text })}
        />
      ))}
      {keysOf(newer).map(name => (
        <NewerNote key={name} text={`${labels[name]}: ${newer[name]}`} onDrop={() => drop([name])} />
      ))}
    </Sheet>
  );
}
