{Template {
  $classpath: "modules.kormex.templates.pages.privacyStatements.PrivacyStatementDK",
  $macrolibs: { common: "modules.kormex.templates.lib.Common" }
}}

{macro main()}
  <dl role="none" lang="da" class="boxShadowNone backgroundWhite">
    <div class="contactSec label privacyStatementAlign">
      <div class="privacyStatement privacyLabel">Velmora Travel: erklæring om privatliv</div>
      <p></p>
      <p align="justify">Velmora Travel Systems Ltd ("Velmora") leverer websteder, hvor virksomheders medarbejdere bestiller og administrerer forretningsrejser. Velmora har hjemsted i London og driver disse websteder for kunder i Europa, Amerika, Mellemøsten, Afrika og Asien.</p>
      <p align="justify">Denne erklæring fortæller dig, hvilke personoplysninger bookingwebstedet indsamler, hvad de bruges til, hvem der modtager dem, og hvad du kan bede os om.</p>
      <p align="justify">Erklæringen er til din orientering. Den er ikke en bindende garanti og skaber ingen aftale mellem dig og Velmora. De bindende vilkår, også dem om databeskyttelse, står i aftalerne mellem Velmora og selskabets kunder.</p>
      <p align="justify">Erklæringen behandler disse emner:</p>
      <ol>
        <li>Hvilke oplysninger der indsamles, og hvordan de bruges i Velmora</li>
        <li>Hvem der ellers modtager oplysninger</li>
        <li>Hvordan oplysninger beskyttes</li>
        <li>Hvordan du kan se, rette og slette dine oplysninger</li>
        <li>Hvordan du kontakter os</li>
      </ol>
      <p align="justify">Hvis du har et spørgsmål om dine oplysninger, bedes du først henvende dig til rejseafdelingen i din virksomhed eller til jeres rejsebureau: De ved, hvordan webstedet er indrettet for dig. Hvis de ikke kan hjælpe, er du velkommen til at skrive til os på adressen i afsnit 5.</p>
      <h4>1. Indsamling af oplysninger og brug i Velmora</h4>
      <p align="justify">Bookingwebstedet drives for virksomheder, der er kunder hos Velmora, og for de rejsebureauer, der betjener dem. Kun autoriserede brugere må bruge det: medarbejdere i disse virksomheder og andre personer, som virksomhederne tillader at rejse eller arrangere rejser på deres vegne. Din virksomhed bestemmer, hvem der er autoriseret bruger.</p>
      <p align="justify">Hver autoriseret bruger har en profil. Den sparer dig for at skrive de samme oplysninger ved hver rejse, og den fortæller webstedet, hvilke af virksomhedens rejseregler der gælder for dig, og hvem der godkender dine rejser.</p>
      <p align="justify">For at bekræfte en bestilling kræver flyselskaber, jernbaner, hoteller og biludlejere nogle personoplysninger: dit navn, dine kontaktoplysninger, et betalingsmiddel og til nogle rejser oplysningerne i dit pas eller identitetskort. Disse oplysninger opbevares i Velmoras datacentre i Den Europæiske Union. Vi modtager dem fra dig, fra den person, der arrangerer dine rejser, eller fra din virksomheds personaleregister.</p>
      <h5>Valgfrie oplysninger</h5>
      <p align="justify">Du kan tilføje oplysninger, der gør dine rejser mere behagelige, for eksempel hvilke pladser og måltider du foretrækker, og dine medlemskaber af flyselskabers, hotellers og biludlejeres loyalitetsprogrammer. Disse oplysninger er frivillige, og du kan bestille uden dem. Husk, at et måltid eller en service, du beder om, kan sige noget om dit helbred eller din religion.</p>
      <p align="justify">Webstedet kræver aldrig et CPR-nummer eller et andet nationalt socialsikringsnummer, og vi råder dig til ikke at skrive det i noget felt.</p>
      <h5>Hvorfor oplysninger indsamles og videregives</h5>
      <p align="justify">Vi bruger dine oplysninger til at udføre det, du bestiller på webstedet. Til det formål sendes bestillinger videre til fire slags systemer:</p>
      <ul>
        <li>computerreservationssystemer, hvor fly, hoteller og biler bestilles</li>
        <li>bookingsystemer hos flyselskaber, jernbaner og andre rejseudbydere, der sælger direkte</li>
        <li>systemerne hos jeres rejsebureau, som udsteder billetter og hjælper dig under rejsen</li>
        <li>de systemer, som din virksomhed godkender, betaler og bogfører rejser med</li>
      </ul>
      <p align="justify">Oplysninger fra din profil bruges også til at tilpasse webstedet til dig: Det viser din sædvanlige lufthavn først, foreslår de udbydere, du foretrækker, og taler dit sprog.</p>
      <h5>Analyser og rapporter</h5>
      <p align="justify">Vi analyserer, hvordan tjenesten bruges, for at finde fejl, planlægge kapacitet og forbedre webstedet. Ud fra bestillingerne udarbejder vi også rapporter til din virksomhed, for eksempel om dens rejseudgifter, og om dens rejseregler bliver fulgt.</p>
      <h4>2. Videregivelse til andre</h4>
      <p align="justify">Velmora anvender overalt Den Europæiske Unions databeskyttelsesregler som standard, også i lande, hvis egen lov kræver mindre. Alle, der behandler oplysninger på vores vegne, er ved aftale forpligtet til at følge den samme standard.</p>
      <p align="justify">Vores aftaler med kunderne fastlægger, hvad vi må videregive, og til hvem. Samlede tal, for eksempel antallet af rejser mellem to byer, gives kun videre, når ingen kan identificeres ud fra dem. Inden for Velmora-koncernen deles oplysninger i det omfang, som rapporterne til kunderne kræver.</p>
      <h5>Meddelelser fra webstedet</h5>
      <p align="justify">Webstedet sender personoplysninger ved tre lejligheder:</p>
      <ul>
        <li>når du bestiller, ændrer eller afbestiller en rejse, og når en rejse skal godkendes</li>
        <li>når <b>Rejseimport</b> føjer bestillinger til dine rejser, som du har foretaget andre steder, for eksempel direkte hos et hotel</li>
        <li>når du beder webstedet om at sende en rejseplan til nogen</li>
      </ul>
      <p align="justify">Afhængigt af lejligheden sendes oplysningerne til disse modtagere:</p>
      <ul>
        <li>dig selv og de personer, der arrangerer eller godkender dine rejser</li>
        <li>de rejseudbydere og det rejsebureau, der udfører din bestilling</li>
        <li>andre personer, hvis adresser du selv indtaster</li>
      </ul>
      <p align="justify">Hvis det er aftalt med din virksomhed, holder <b>Profilsynkronisering</b> også din profil ajour med databaser uden for webstedet, for eksempel virksomhedens medarbejderregister eller profilerne hos jeres rejsebureau.</p>
      <h5>Links til andre websteder</h5>
      <p align="justify">Webstedet indeholder links til andres websteder, for eksempel til et flyselskabs check-in. Velmora har ingen indflydelse på deres indhold eller på, hvordan de behandler dine oplysninger, og påtager sig intet ansvar for dem. Læs disse websteders egne erklæringer om privatliv.</p>
      <h4>3. Datasikkerhed</h4>
      <p align="justify">Velmoras informationssikkerhed er certificeret efter ISO/IEC 27001. Den følger skriftlige sikkerhedsregler, som bestemmer, hvem der må komme ind i vores bygninger og bruge vores systemer, og uafhængige revisorer undersøger den hvert år.</p>
      <p align="justify">Oplysninger krypteres på vejen mellem din enhed, webstedet og de tilsluttede systemer. Opbevarede oplysninger er beskyttet mod tab og uautoriseret adgang; kortnumre opbevares kun i krypteret form.</p>
      <h4>4. Dine rettigheder</h4>
      <p align="justify">Du har ret til at vide, hvilke personoplysninger vi opbevarer om dig, og til at få dem rettet og slettet. De fleste kan du til enhver tid se og ændre i din profil. Bestillingsoplysninger, som vi efter loven skal opbevare, kan først slettes, når den periode er udløbet.</p>
      <p align="justify">Til alt andet bedes du skrive til adressen i afsnit 5 og vedlægge en kopi af et dokument, der beviser, hvem du er, så ingen andre modtager dine oplysninger. Vi svarer gratis og inden for en måned.</p>
      <h4>5. Kontakt</h4>
      <p align="justify">
        Velmora Travel Systems Ltd<br>
        Databeskyttelsesrådgiver<br>
        27 Tidewater Street<br>
        London E14 9ZZ<br>
        Storbritannien
      </p>
      <p align="justify">
        Telefon: +44 20 7946 0112<br>
        Fax: +44 20 7946 0113
      </p>
      <h4>6. Ændringer af denne erklæring</h4>
      <p align="justify">Når denne erklæring ændres, vises den nye tekst her på webstedet. Hvis en ændring har betydning for, hvordan dine oplysninger bruges, giver vi din virksomhed besked på forhånd og gør opmærksom på det på webstedets første side.</p>
      <div style="padding-top: 4em;"></div>
    </div>
  </dl>
  <div style="padding-top: 4em;"></div>
{/macro}

{/Template}
