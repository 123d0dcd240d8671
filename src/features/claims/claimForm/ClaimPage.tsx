import { router } from 'expo-router';
import { useRef, useState } from 'react';
import { View } from 'react-native';
import { type DataQuery, useData } from '@/core/data/useData';
import { useLive } from '@/core/liveStore';
import { useSession } from '@/core/session/useSession';
import { LANGS, lang, t } from '@/core/texts';
import { Button } from '@/kit/Button';
import type { Option } from '@/kit/choices';
import { PdfButton } from '@/kit/PdfButton';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { Tabs } from '@/kit/Tabs';
import { TextField } from '@/kit/TextField';
import { useNews } from '@/kit/useNews';
import { NewerNote } from '@/shared/forms/NewerNote';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { openSite } from '@/shell/links/openHref';
import { useHere } from '@/shell/nav/route';
import { Err } from '@/ui/Err';
import { useKb } from '@/ui/keyboard';
import { preparing } from '@/ui/photos';
import { FootBar } from '@/ui/places';
import { ClaimStep } from './ClaimStep';
import { Newer } from './Newer';
import { RatesStep } from './RatesStep';
import { askDesk, type ClaimDesk, claimName, reportsPath } from './requests';
import { formText } from './texts';
import { type ClaimProps, useClaim } from './useClaim';
import { useRates } from './useRates';

/** A claim for extra work or waiting time, written on site and printed for the client. */
export default function ClaimPage() {
  const { pid, params } = useHere();
  const which = { pid, id: params.id, from: Number(params.from_rev) ? params.from_rev : undefined };
  const name = claimName(which);
  const query: DataQuery<ClaimDesk> = useData(() => askDesk(which), [name], { offline: name });
  const [banner, tell] = useNews();
  const desk = query.data?.name === name ? query.data : null;
  const text = formText(desk?.context.report_lang || lang());
  return (
    <>
      <DataPage
        q={{ ...query, data: desk }}
        head={
          <PageHead
            pid={pid}
            title={text('title')}
            right={
              <Button
                kind="ghost"
                title={text('register')}
                onPress={() => router.dismissTo({ pathname: '/nachtrag', params: { pid } })}
              />
            }
          />
        }
      >
        {shown => <Claim key={name} {...which} {...{ query, tell }} desk={shown} />}
      </DataPage>
      {banner}
    </>
  );
}

const narrow = { flexGrow: 1, flexBasis: 90 };

/** Two steps: what an hour costs, and the claim itself. */
function Claim({ tell, ...props }: ClaimProps & { tell: (text: string) => void }) {
  const { pid, desk, query } = props;
  const { context, pool, project } = desk;
  const claim = useClaim(props);
  const { values, edit, text, store } = claim;
  const rates = useRates(pid, desk, query, text);
  const [step, setStep] = useState(claim.isBegun ? 2 : 1);
  const { reveal } = useKb();
  const tabs = useRef<View>(null);
  const own = useSession().me?.projects ?? [];
  const projects = desk.projects.filter(({ id }) => !own.length || own.some(each => each.id === id));

  // One at a time, whichever button it was: otherwise two claims are stored, or one without its photos.
  const isRunning = useRef(false);
  const [isSaving, setSaving] = useState(false);
  const isBusy = useLive(preparing) > 0 || isSaving;

  async function alone(deed: () => Promise<unknown>) {
    if (isRunning.current) return;
    isRunning.current = true;
    setSaving(true);
    try {
      await deed();
    } finally {
      isRunning.current = false;
      setSaving(false);
    }
  }

  /** By the buttons at the end of a step. */
  function turnTo(next: number) {
    setStep(next);
    reveal(50, tabs.current);
  }

  async function saveRates() {
    if (await rates.save()) tell(text('ratesSaved'));
  }

  async function saveClaim() {
    if (await store()) tell(text('saved'));
  }

  async function print() {
    const id = await store({ isPrinting: true });
    if (id) openSite(`${reportsPath(pid, 'nt_view')}&id=${encodeURIComponent(id)}&print=1`);
  }

  const optionOf = (id: number, { name, number }: ClaimDesk['project']): Option<number> => [
    id,
    number ? `${name} (${number})` : (name ?? ''),
  ];
  return (
    <>
      {desk.hasGaps && <Err text={t('Yüklenemedi')} onRetry={query.look} />}
      <Select
        label={text('project')}
        disabled={projects.length < 2 || isBusy}
        value={pid}
        options={projects.length < 2 ? [optionOf(pid, project)] : projects.map(each => optionOf(each.id, each))}
        onChange={next => next !== pid && claim.moveTo(next)}
      />
      <Row>
        <TextField style={narrow} editable={false} label={text('currency')} value="€ EUR" />
        <Select
          style={half}
          label={text('language')}
          value={values.lang}
          options={LANGS}
          onChange={next => edit({ lang: next })}
        />
      </Row>
      <View ref={tabs}>
        <Tabs
          value={step}
          options={[
            [1, `1 · ${text('step1')}`],
            [2, `2 · ${text('step2')}`],
          ]}
          onChange={setStep}
        />
      </View>
      {step === 1 ? (
        <>
          <RatesStep
            {...{ text, context, isBusy }}
            lang={values.lang}
            rows={rates.rows}
            canSave={!!desk.rates}
            isChanged={rates.isDirty}
            onChange={rows => rates.edit({ rows })}
            onSave={() => alone(saveRates)}
            onNext={() => turnTo(2)}
          />
          <NewerNote
            text={rates.newer.rows?.map(({ label, rate }) => `${label}: ${rate || 0} €`).join('\n')}
            onDrop={rates.drop}
          />
        </>
      ) : (
        <>
          <ClaimStep
            {...{ values, edit, text, project, isBusy }}
            photos={claim.photos}
            onPhotos={claim.editPhotos}
            of={{ rates: rates.rows, pool, context }}
          />
          <Newer newer={claim.newer} drop={claim.drop} text={text} />
          <Row>
            <Button kind="ghost" title={text('back')} onPress={() => turnTo(1)} />
          </Row>
          <FootBar>
            <PdfButton disabled={isBusy} onPress={() => alone(print)} />
            <Button
              kind="pri"
              icon="check"
              style={{ flexGrow: 1 }}
              title={text('save')}
              disabled={isBusy}
              onPress={() => alone(saveClaim)}
            />
          </FootBar>
        </>
      )}
    </>
  );
}
