{Template {
  $classpath: "modules.kormex.templates.pages.privacyStatements.PrivacyStatementNL",
  $macrolibs: { common: "modules.kormex.templates.lib.Common" }
}}

{macro main()}
  <dl role="none" lang="nl" class="boxShadowNone backgroundWhite">
    <div class="contactSec label privacyStatementAlign">
      <div class="privacyStatement privacyLabel">Velmora Travel: privacyverklaring</div>
      <p></p>
      <p align="justify">Velmora Travel Systems Ltd ('Velmora') biedt bedrijven websites waarop hun medewerkers zakenreizen boeken en beheren. Velmora is gevestigd in Londen en beheert deze websites voor klanten in Europa, Amerika, het Midden-Oosten, Afrika en Azië.</p>
      <p align="justify">Deze verklaring vertelt u welke persoonsgegevens de boekingswebsite verzamelt, waarvoor ze worden gebruikt, wie ze ontvangt en wat u van ons kunt vragen.</p>
      <p align="justify">De verklaring is bedoeld als informatie. Ze is geen bindende garantie en brengt geen overeenkomst tussen u en Velmora tot stand. De bindende bepalingen, ook die over gegevensbescherming, staan in de overeenkomsten tussen Velmora en zijn klanten.</p>
      <p align="justify">De verklaring behandelt deze onderwerpen:</p>
      <ol>
        <li>Welke gegevens worden verzameld en hoe ze binnen Velmora worden gebruikt</li>
        <li>Wie nog meer gegevens ontvangt</li>
        <li>Hoe gegevens worden beschermd</li>
        <li>Hoe u uw gegevens kunt inzien, verbeteren en verwijderen</li>
        <li>Hoe u ons bereikt</li>
      </ol>
      <p align="justify">Hebt u een vraag over uw gegevens, neem dan eerst contact op met de reisafdeling van uw bedrijf of met uw zakenreisbureau: zij weten hoe de website voor u is ingesteld. Kunnen zij u niet helpen, schrijf ons dan gerust op het adres in paragraaf 5.</p>
      <h4>1. Verzamelen van informatie en gebruik binnen Velmora</h4>
      <p align="justify">De boekingswebsite wordt beheerd voor bedrijven die klant zijn van Velmora en voor de zakenreisbureaus die hen bedienen. Alleen bevoegde gebruikers mogen de website gebruiken: medewerkers van deze bedrijven en andere personen die van hen namens het bedrijf mogen reizen of reizen mogen regelen. Uw bedrijf bepaalt wie een bevoegde gebruiker is.</p>
      <p align="justify">Elke bevoegde gebruiker heeft een profiel. Daardoor hoeft u niet bij elke reis dezelfde gegevens in te vullen, en weet de website welke reisregels van uw bedrijf voor u gelden en wie uw reizen goedkeurt.</p>
      <p align="justify">Om een boeking te bevestigen, vragen luchtvaartmaatschappijen, spoorwegen, hotels en autoverhuurders enkele persoonsgegevens: uw naam, uw contactgegevens, een betaalmiddel en voor sommige reizen de gegevens van uw paspoort of identiteitskaart. Deze gegevens worden opgeslagen in datacentra van Velmora in de Europese Unie. Wij ontvangen ze van u, van degene die uw reizen regelt of uit de personeelsadministratie van uw bedrijf.</p>
      <h5>Optionele gegevens</h5>
      <p align="justify">U kunt gegevens toevoegen die uw reizen aangenamer maken, zoals uw voorkeur voor zitplaatsen en maaltijden, en uw lidmaatschappen van loyaliteitsprogramma's van luchtvaartmaatschappijen, hotels en autoverhuurders. Deze gegevens zijn vrijwillig en u kunt ook zonder boeken. Bedenk dat een maaltijd of dienst die u aanvraagt iets over uw gezondheid of godsdienst kan zeggen.</p>
      <p align="justify">De website vraagt nooit om een nationaal socialezekerheidsnummer, en wij raden u aan dat in geen enkel veld in te vullen.</p>
      <h5>Waarom gegevens worden verzameld en doorgegeven</h5>
      <p align="justify">Wij gebruiken uw gegevens om uit te voeren wat u op de website opdraagt. Daarvoor worden boekingsopdrachten doorgegeven aan vier soorten systemen:</p>
      <ul>
        <li>computerreserveringssystemen, waarmee vluchten, hotels en auto's worden geboekt</li>
        <li>de boekingssystemen van luchtvaartmaatschappijen, spoorwegen en andere aanbieders die rechtstreeks verkopen</li>
        <li>de systemen van uw zakenreisbureau, dat tickets uitgeeft en u onderweg bijstaat</li>
        <li>de systemen waarmee uw bedrijf reizen goedkeurt, betaalt en verantwoordt</li>
      </ul>
      <p align="justify">Met gegevens uit uw profiel past de website zich ook aan u aan: ze toont uw gebruikelijke luchthaven als eerste, stelt uw favoriete aanbieders voor en spreekt uw taal.</p>
      <h5>Analyse en rapporten</h5>
      <p align="justify">Wij analyseren hoe de dienst wordt gebruikt om fouten te vinden, capaciteit te plannen en de website te verbeteren. Uit de boekingen stellen wij ook rapporten op voor uw bedrijf, bijvoorbeeld over de kosten van zijn reizen en over de naleving van zijn reisregels.</p>
      <h4>2. Verstrekking aan anderen</h4>
      <p align="justify">Velmora hanteert overal de wetgeving van de Europese Unie op het gebied van gegevensbescherming als norm, ook in landen waar de eigen wet minder eist. Iedereen die namens ons met gegevens omgaat, is contractueel aan dezelfde norm gebonden.</p>
      <p align="justify">In onze overeenkomsten met klanten staat wat wij mogen verstrekken en aan wie. Samengevoegde gegevens, zoals het aantal reizen tussen twee steden, worden alleen doorgegeven als niemand eruit te herkennen is. Binnen de Velmora-groep worden gegevens gedeeld voor zover de rapporten voor klanten dat vereisen.</p>
      <h5>Berichten van de website</h5>
      <p align="justify">De website verstuurt bij drie gelegenheden persoonsgegevens:</p>
      <ul>
        <li>wanneer u een reis boekt, wijzigt of annuleert en wanneer een reis moet worden goedgekeurd</li>
        <li>wanneer <b>Reisimport</b> boekingen aan uw reizen toevoegt die u elders hebt gemaakt, bijvoorbeeld rechtstreeks bij een hotel</li>
        <li>wanneer u de website vraagt iemand een reisplan te sturen</li>
      </ul>
      <p align="justify">Afhankelijk van de gelegenheid gaan de gegevens naar deze ontvangers:</p>
      <ul>
        <li>uzelf en de personen die uw reizen regelen of goedkeuren</li>
        <li>de reisaanbieders en het zakenreisbureau die uw boeking uitvoeren</li>
        <li>andere personen van wie u zelf het adres invult</li>
      </ul>
      <p align="justify">Als dat met uw bedrijf is afgesproken, houdt <b>Profielsynchronisatie</b> uw profiel ook gelijk met databanken buiten de website, zoals de personeelsgids van uw bedrijf of de profielen bij uw zakenreisbureau.</p>
      <h5>Links naar andere websites</h5>
      <p align="justify">De website bevat links naar websites van anderen, bijvoorbeeld naar de check-in van een luchtvaartmaatschappij. Velmora heeft geen invloed op de inhoud daarvan en op hoe zij met uw gegevens omgaan, en neemt daarvoor geen verantwoordelijkheid. Lees de privacyverklaringen van die websites.</p>
      <h4>3. Gegevensbeveiliging</h4>
      <p align="justify">De informatiebeveiliging van Velmora is gecertificeerd volgens ISO/IEC 27001. Ze volgt een schriftelijk beveiligingskader, dat bepaalt wie onze gebouwen mag betreden en onze systemen mag gebruiken, en wordt elk jaar door onafhankelijke auditors onderzocht.</p>
      <p align="justify">Gegevens worden versleuteld onderweg tussen uw apparaat, de website en de aangesloten systemen. Opgeslagen gegevens zijn beschermd tegen verlies en onbevoegde toegang; kaartnummers worden uitsluitend versleuteld opgeslagen.</p>
      <h4>4. Uw rechten</h4>
      <p align="justify">U hebt het recht te weten welke persoonsgegevens wij van u opslaan, en ze te laten verbeteren en verwijderen. De meeste kunt u op elk moment in uw profiel inzien en wijzigen. Boekingsgegevens die wij wettelijk moeten bewaren, kunnen pas na afloop van die termijn worden verwijderd.</p>
      <p align="justify">Schrijf voor al het overige naar het adres in paragraaf 5 en voeg een kopie bij van een document waaruit uw identiteit blijkt, zodat niemand anders uw gegevens ontvangt. Wij antwoorden kosteloos en binnen een maand.</p>
      <h4>5. Contact</h4>
      <p align="justify">
        Velmora Travel Systems Ltd<br>
        Functionaris voor gegevensbescherming<br>
        27 Tidewater Street<br>
        London E14 9ZZ<br>
        Verenigd Koninkrijk
      </p>
      <p align="justify">
        Telefoon: +44 20 7946 0112<br>
        Fax: +44 20 7946 0113
      </p>
      <h4>6. Wijzigingen van deze verklaring</h4>
      <p align="justify">Wanneer deze verklaring verandert, verschijnt de nieuwe tekst hier op de website. Is een wijziging van belang voor het gebruik van uw gegevens, dan informeren wij vooraf uw bedrijf en wijzen wij erop op de eerste pagina van de website.</p>
      <div style="padding-top: 4em;"></div>
    </div>
  </dl>
  <div style="padding-top: 4em;"></div>
{/macro}

{/Template}
