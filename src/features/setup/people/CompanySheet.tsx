import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Check } from '@/kit/Check';
import { CompactSelect } from '@/kit/CompactSelect';
import { MoneyField } from '@/kit/MoneyField';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { newerNotes } from '@/shared/forms/newerNotes';
import { TrText } from '@/ui/TrText';
import { setupCompany } from '../base/companies';
import type { SetupHost } from '../base/host';
import { companyForm, companyPayload, mergeRates, rateKeys, rateLabel, wrongRate } from './rules';

const SCOPES = ['full', 'shop', 'site', 'repair'];

type Props = SetupHost & { onClose: () => void };

/** Which companies do a project, and what an hour of theirs costs. */
export function CompanySheet({ pid, data: setup, look, send, onClose }: Props) {
  const { companies, perm, project } = setup;
  const { values, newer, edit, drop, leave, saveOver } = useDraft(`setup companies ${pid}`, companyForm(setup), {
    question: { title: wt('kur.leave') },
  });
  const { scope, owner, fab_sites, mont, rates } = values;
  const names = companies.map(({ code, short }) => [code, short] as const);

  function toggle(code: string, isOn: boolean) {
    const others = fab_sites.filter(each => each !== code);
    // Somebody has to make it.
    edit({ fab_sites: isOn ? [...others, code] : others.length ? others : [code] });
  }

  async function save() {
    const wrong = perm.fin && wrongRate(values);
    if (wrong) throw new Error(t('Sayı değil: {n}', { n: wrong }));
    const isRunning = project.durum !== 'hazirlik' && scope !== project.scope;
    if (isRunning && !(await confirm(wt('kur.save'), wt('kur.st.running_q'), wt('kur.save')))) return;
    await saveOver({
      look,
      read: companyForm,
      merge: { rates: mergeRates },
      send: form => send('co_save', companyPayload(form, perm.fin ? form.rates : null)),
    });
    onClose();
  }

  const note = newerNotes({ newer, drop });
  return (
    <Sheet
      visible
      title={wt('kur.co.title')}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('kur.save'), primary: true, onPress: save }]}
    >
      <CompactSelect
        label={wt('kur.co.q_scope')}
        value={scope}
        options={SCOPES.map(code => [code, wt(`kur.scope.${code}`)])}
        onChange={scope => edit({ scope })}
      />
      <TrText style={WT.note}>{`${wt('kur.co.q_scope_h')} ${wt(`kur.scope_h.${scope}`)}`}</TrText>
      {note('scope', now => wt(`kur.scope.${now}`))}
      <CompactSelect
        label={wt('kur.co.q_owner')}
        value={owner}
        options={[...names, ['joint', dotted(wt('kur.co.joint'), 'TR + DE')]]}
        onChange={owner => edit({ owner })}
      />
      {note('owner', setupCompany)}
      {scope !== 'site' && (
        <>
          <TrText style={WT.bodyB}>{wt('kur.co.q_fab')}</TrText>
          <TrText style={WT.note}>{wt('kur.co.q_fab_h')}</TrText>
          {names.map(([code, short]) => (
            <Check
              key={code}
              label={wt('kur.co.shop_of', { c: short })}
              value={fab_sites.includes(code)}
              onChange={isOn => toggle(code, isOn)}
            />
          ))}
          {note('fab_sites', now => now.map(setupCompany).join(', '))}
        </>
      )}
      {scope !== 'shop' && (
        <>
          <CompactSelect label={wt('kur.co.q_mont')} value={mont} options={names} onChange={mont => edit({ mont })} />
          {note('mont', setupCompany)}
        </>
      )}
      {perm.fin && (
        <>
          <TrText style={WT.bodyB}>{wt('kur.co.q_rates')}</TrText>
          <TrText style={WT.note}>{wt('kur.co.q_rates_h')}</TrText>
          {rateKeys(values).map(key => (
            <MoneyField
              key={key}
              label={rateLabel(key)}
              placeholder={wt('kur.not_set')}
              value={rates.find(each => each.key === key)?.rate ?? ''}
              onChangeText={rate => edit({ rates: rates.map(each => (each.key === key ? { key, rate } : each)) })}
            />
          ))}
          {note('rates', now =>
            rateKeys(values)
              .map(key => `${rateLabel(key)}: ${now.find(each => each.key === key)?.rate || wt('kur.not_set')}`)
              .join('\n'),
          )}
        </>
      )}
    </Sheet>
  );
}
