{Template {
  $classpath: "modules.kormex.templates.pages.privacyStatements.PrivacyStatementNO",
  $macrolibs: { common: "modules.kormex.templates.lib.Common" }
}}

{macro main()}
  <dl role="none" lang="nb" class="boxShadowNone backgroundWhite">
    <div class="contactSec label privacyStatementAlign">
      <div class="privacyStatement privacyLabel">Velmora Travel: personvernerklæring</div>
      <p></p>
      <p align="justify">Velmora Travel Systems Ltd («Velmora») leverer nettsteder der bedrifters ansatte bestiller og administrerer forretningsreiser. Velmora holder til i London og driver disse nettstedene for kunder i Europa, Amerika, Midtøsten, Afrika og Asia.</p>
      <p align="justify">Denne erklæringen forteller deg hvilke personopplysninger bestillingsnettstedet samler inn, hva de brukes til, hvem som mottar dem, og hva du kan be oss om.</p>
      <p align="justify">Erklæringen er til din informasjon. Den er ingen bindende garanti og skaper ingen avtale mellom deg og Velmora. De bindende vilkårene, også de om personvern, står i avtalene mellom Velmora og selskapets kunder.</p>
      <p align="justify">Erklæringen tar for seg disse temaene:</p>
      <ol>
        <li>Hvilke opplysninger som samles inn, og hvordan de brukes i Velmora</li>
        <li>Hvem andre som mottar opplysninger</li>
        <li>Hvordan opplysninger beskyttes</li>
        <li>Hvordan du kan se, rette og slette opplysningene dine</li>
        <li>Hvordan du når oss</li>
      </ol>
      <p align="justify">Har du spørsmål om opplysningene dine, ber vi deg først kontakte reiseavdelingen i bedriften din eller reisebyrået dere bruker: De vet hvordan nettstedet er satt opp for deg. Hvis de ikke kan hjelpe, må du gjerne skrive til oss på adressen i punkt 5.</p>
      <h4>1. Innsamling av opplysninger og bruk i Velmora</h4>
      <p align="justify">Bestillingsnettstedet drives for bedrifter som er kunder av Velmora, og for reisebyråene som betjener dem. Bare autoriserte brukere kan bruke det: ansatte i disse bedriftene og andre personer som bedriftene lar reise eller ordne reiser på sine vegne. Bedriften din avgjør hvem som er autorisert bruker.</p>
      <p align="justify">Hver autorisert bruker har en profil. Den gjør at du slipper å skrive de samme opplysningene for hver reise, og den forteller nettstedet hvilke av bedriftens reiseregler som gjelder for deg, og hvem som godkjenner reisene dine.</p>
      <p align="justify">For å bekrefte en bestilling krever flyselskaper, jernbaner, hoteller og bilutleiere noen personopplysninger: navnet ditt, kontaktopplysningene dine, et betalingsmiddel og for noen reiser opplysningene i passet eller identitetskortet ditt. Disse opplysningene lagres i Velmoras datasentre i Den europeiske union. Vi mottar dem fra deg, fra den som ordner reisene dine, eller fra bedriftens personalregister.</p>
      <h5>Valgfrie opplysninger</h5>
      <p align="justify">Du kan legge til opplysninger som gjør reisene mer behagelige, for eksempel hvilke seter og måltider du foretrekker, og medlemskapene dine i lojalitetsprogrammene til flyselskaper, hoteller og bilutleiere. Disse opplysningene er frivillige, og du kan bestille uten dem. Husk at et måltid eller en tjeneste du ber om, kan si noe om helsen eller religionen din.</p>
      <p align="justify">Nettstedet krever aldri fødselsnummer eller andre nasjonale trygdenumre, og vi råder deg til ikke å skrive det i noe felt.</p>
      <h5>Hvorfor opplysninger samles inn og sendes videre</h5>
      <p align="justify">Vi bruker opplysningene dine til å utføre det du bestiller på nettstedet. Til dette sendes bestillinger videre til fire typer systemer:</p>
      <ul>
        <li>datareservasjonssystemer, der fly, hoteller og biler bestilles</li>
        <li>bestillingssystemene til flyselskaper, jernbaner og andre reiseleverandører som selger direkte</li>
        <li>systemene til reisebyrået deres, som utsteder billetter og hjelper deg underveis</li>
        <li>systemene som bedriften din bruker til å godkjenne, betale og bokføre reiser</li>
      </ul>
      <p align="justify">Opplysninger fra profilen din brukes også til å tilpasse nettstedet til deg: Det viser den vanlige flyplassen din først, foreslår leverandørene du foretrekker, og snakker språket ditt.</p>
      <h5>Analyser og rapporter</h5>
      <p align="justify">Vi analyserer hvordan tjenesten brukes, for å finne feil, planlegge kapasitet og forbedre nettstedet. Ut fra bestillingene lager vi også rapporter til bedriften din, for eksempel om hva reisene koster, og om reisereglene blir fulgt.</p>
      <h4>2. Utlevering til andre</h4>
      <p align="justify">Velmora bruker Den europeiske unions personvernregler som standard overalt, også i land der landets egen lov krever mindre. Alle som behandler opplysninger på våre vegne, er bundet av den samme standarden gjennom avtale.</p>
      <p align="justify">Avtalene med kundene våre fastsetter hva vi kan utlevere, og til hvem. Sammenslåtte tall, for eksempel antall reiser mellom to byer, gis bare videre når ingen kan identifiseres ut fra dem. Innenfor Velmora-konsernet deles opplysninger i den grad rapportene til kundene krever det.</p>
      <h5>Meldinger fra nettstedet</h5>
      <p align="justify">Nettstedet sender personopplysninger ved tre anledninger:</p>
      <ul>
        <li>når du bestiller, endrer eller avbestiller en reise, og når en reise må godkjennes</li>
        <li>når <b>Reiseimport</b> legger til bestillinger i reisene dine som du har gjort andre steder, for eksempel direkte hos et hotell</li>
        <li>når du ber nettstedet sende en reiseplan til noen</li>
      </ul>
      <p align="justify">Avhengig av anledningen går opplysningene til disse mottakerne:</p>
      <ul>
        <li>deg selv og dem som ordner eller godkjenner reisene dine</li>
        <li>reiseleverandørene og reisebyrået som utfører bestillingen din</li>
        <li>andre personer som du selv skriver inn adressen til</li>
      </ul>
      <p align="justify">Hvis det er avtalt med bedriften din, holder <b>Profilsynkronisering</b> også profilen din i takt med databaser utenfor nettstedet, for eksempel bedriftens ansattregister eller profilene hos reisebyrået deres.</p>
      <h5>Lenker til andre nettsteder</h5>
      <p align="justify">Nettstedet inneholder lenker til andres nettsteder, for eksempel til innsjekkingen hos et flyselskap. Velmora har ingen innflytelse på innholdet der eller på hvordan de behandler opplysningene dine, og tar ikke ansvar for dem. Les personvernerklæringene til disse nettstedene.</p>
      <h4>3. Datasikkerhet</h4>
      <p align="justify">Velmoras informasjonssikkerhet er sertifisert etter ISO/IEC 27001. Den følger et skriftlig sikkerhetsrammeverk, som bestemmer hvem som kan gå inn i bygningene våre og bruke systemene våre, og uavhengige revisorer undersøker den hvert år.</p>
      <p align="justify">Opplysninger krypteres på veien mellom enheten din, nettstedet og de tilknyttede systemene. Lagrede opplysninger er beskyttet mot tap og uautorisert tilgang; kortnumre lagres bare i kryptert form.</p>
      <h4>4. Rettighetene dine</h4>
      <p align="justify">Du har rett til å vite hvilke personopplysninger vi lagrer om deg, og til å få dem rettet og slettet. De fleste kan du når som helst se og endre i profilen din. Bestillingsopplysninger som vi etter loven må oppbevare, kan først slettes når den perioden er over.</p>
      <p align="justify">For alt annet ber vi deg skrive til adressen i punkt 5 og legge ved en kopi av et dokument som viser hvem du er, slik at ingen andre får opplysningene dine. Vi svarer gratis og innen en måned.</p>
      <h4>5. Kontakt</h4>
      <p align="justify">
        Velmora Travel Systems Ltd<br>
        Personvernombud<br>
        27 Tidewater Street<br>
        London E14 9ZZ<br>
        Storbritannia
      </p>
      <p align="justify">
        Telefon: +44 20 7946 0112<br>
        Faks: +44 20 7946 0113
      </p>
      <h4>6. Endringer i denne erklæringen</h4>
      <p align="justify">Når denne erklæringen endres, vises den nye teksten her på nettstedet. Hvis en endring har betydning for hvordan opplysningene dine brukes, gir vi bedriften din beskjed på forhånd og gjør oppmerksom på det på nettstedets første side.</p>
      <div style="padding-top: 4em;"></div>
    </div>
  </dl>
  <div style="padding-top: 4em;"></div>
{/macro}

{/Template}
